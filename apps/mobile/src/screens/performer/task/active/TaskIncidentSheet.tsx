/*
 * Lets a performer pick one incident reason, attach photos and save the report, all in a bottom
 * sheet. The component draws the form and leaves the state and the work to `useIncidentReport`,
 * whose `reason`, `photos` and `busy` decide what is shown and what can be pressed. Photo taking
 * and saving share that one `busy`, so either of them locks the choices, the photo controls, the
 * close button and dismissal until it is over. A successful save ends in `onClose`, which the hook
 * receives as `onSaved`.
 */
import { INCIDENT_LABELS, TaskIncidentReasonSchema } from "@quorvel/contract/incidents";
import { ScrollView, StyleSheet, useWindowDimensions, View } from "react-native";
import { task_incident as texts } from "#/i18n/ru/task_incident";
import { MAX_PROOF_PHOTOS } from "#/screens/shared/photos/proofPhoto";
import { LocatingHint } from "#/screens/shared/task/LocatingHint";
import { BottomSheet } from "#/ui/kit/BottomSheet";
import { Button } from "#/ui/kit/Button";
import { ChoiceRow } from "#/ui/kit/ChoiceRow";
import { SheetHead } from "#/ui/kit/SheetHead";
import { Text } from "#/ui/kit/Text";
import { PhotoStrip } from "#/ui/media/PhotoStrip";
import { space } from "#/ui/metrics";
import { useIncidentReport } from "./useIncidentReport";

type Props = {
  taskId: string;
  visible: boolean;
  onClose: () => void;
  /** The performer is answerable for a cargo. */
  cargo?: boolean;
};

/** Reports an incident, with or without a network. Closing the sheet keeps what was entered. */
export function TaskIncidentSheet({ taskId, visible, onClose, cargo = false }: Props) {
  // The hook is called here whether or not the sheet is visible, so the chosen reason and the
  // photos last as long as this component stays mounted. Moving the call into the sheet's content
  // would tie the draft to whatever the sheet does with its children.
  const report = useIncidentReport({ taskId, cargo, onSaved: onClose });
  const { reason, photos, busy } = report;
  // The height follows rotation and split screen, and the scrolled region is computed from it anew
  // on each render.
  const { height } = useWindowDimensions();
  return (
    <BottomSheet
      visible={visible}
      onClose={onClose}
      dismissible={!busy}
      closeAccessibilityLabel={texts.close}
      testID="task-incident-sheet"
    >
      <View style={styles.sheet}>
        <SheetHead title={texts.title} text={texts.hint} />
        <ScrollView
          nestedScrollEnabled
          style={{ flexGrow: 0, maxHeight: Math.max(LOWEST_REGION, height - AROUND_REGION) }}
          contentContainerStyle={styles.choices}
        >
          <View role="radiogroup" aria-label={texts.title} style={styles.choices}>
            {TaskIncidentReasonSchema.options.map((code) => (
              <ChoiceRow
                key={code}
                label={INCIDENT_LABELS[code]}
                chosen={code === reason}
                disabled={busy}
                onPress={() => report.setReason(code)}
                testID={`incident-reason-${code}`}
              />
            ))}
          </View>
          <Text variant="label" color="textSecondary">
            {`${texts.photos} · ${photos.length}/${MAX_PROOF_PHOTOS}`}
          </Text>
          {photos.length > 0 && (
            <PhotoStrip
              photos={photos.map((uri) => ({ key: uri, uri }))}
              label={texts.photos}
              width={88}
              height={88}
              onRemove={busy ? undefined : (at) => report.removePhoto(photos[at] ?? "")}
            />
          )}
          <Button
            label={texts.camera}
            variant="secondary"
            leadingIcon="camera"
            disabled={busy || photos.length >= MAX_PROOF_PHOTOS}
            onPress={report.addPhoto}
          />
        </ScrollView>
        <Button
          label={texts.save}
          variant="danger"
          disabled={reason === null}
          loading={busy}
          onPress={report.save}
          testID="task-incident-save"
        />
        {report.isLocating && <LocatingHint />}
        <Button label={texts.close} variant="ghost" disabled={busy} onPress={onClose} />
      </View>
    </BottomSheet>
  );
}

/** In points: the least height of the scrolled part, and what the rest of the sheet takes. */
const LOWEST_REGION = 360;
/**
 * A window 800 points high leaves 800 - 360 = 440 for the scrolled part. One of 640 would leave
 * 280, so the floor of 360 applies instead.
 */
const AROUND_REGION = 360;

const styles = StyleSheet.create({
  sheet: { gap: space.row },
  choices: { gap: space.item },
});
