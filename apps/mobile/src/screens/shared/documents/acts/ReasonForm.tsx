import { View } from "react-native";
import { service_acts as texts } from "#/i18n/ru/service_acts";
import { Button } from "#/ui/kit/Button";
import { Input } from "#/ui/kit/Input";

type Props = {
  label: string;
  hint: string;
  sendLabel: string;
  reason: string;
  onChange: (reason: string) => void;
  busy: boolean;
  sending: boolean;
  onSend: () => void;
  onCancel: () => void;
};

const LEAST = 10;

/** A form in which the user describes what is wrong with the act. */
export const ReasonForm = (props: Props) => (
  <>
    <Input
      label={props.label}
      hint={props.hint}
      value={props.reason}
      onChangeText={props.onChange}
      multiline
      numberOfLines={3}
      maxLength={2000}
      autoFocus
    />
    <View>
      <Button
        label={props.sendLabel}
        disabled={props.busy || props.reason.trim().length < LEAST}
        loading={props.sending}
        onPress={props.onSend}
      />
      <Button label={texts.cancel} variant="plain" disabled={props.busy} onPress={props.onCancel} />
    </View>
  </>
);
