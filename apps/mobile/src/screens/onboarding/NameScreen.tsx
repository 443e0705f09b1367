/*
 * Asks a new user for a first and a last name, saves them through the account mutation and then
 * moves on to the consent step. The fields keep the text as it was typed, while trimmed copies
 * made on each render decide whether the form can be sent and are what gets sent. After a failure
 * a dialog opens and the text stays in the fields for another try.
 */
import { useRef, useState } from "react";
import type { TextInput } from "react-native";
import { useUpdateMe } from "#/api/account";
import { auth } from "#/i18n/ru/auth";
import type { OnboardingStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { showFailure } from "#/ui/dialog/showFailure";
import { Button } from "#/ui/kit/Button";
import { EntryScreen } from "#/ui/kit/EntryScreen";
import { Input } from "#/ui/kit/Input";

const texts = auth.name;
const LONGEST = 100;

export function NameScreen() {
  const navigation = useStack<OnboardingStackParams>();
  const updateMe = useUpdateMe();
  const [firstName, setFirstName] = useState("");
  const [lastName, setLastName] = useState("");
  const lastNameField = useRef<TextInput>(null);
  // Trimmed here and not in `onChangeText`, so a space typed between two words isn't eaten: "Anna
  // " stays in the field as it is and is sent as "Anna", while "  " counts as empty.
  const name = { firstName: firstName.trim(), lastName: lastName.trim() };

  const canSubmit = name.firstName !== "" && name.lastName !== "" && !updateMe.isPending;

  // Checks nothing itself. The button is held back by `disabled` and the last field's keyboard key
  // by `canSubmit`, so a new caller has to check `canSubmit` too.
  const submit = () =>
    updateMe.mutate(name, {
      onSuccess: () => {
        // Once the user has a name, the stack drops this step, and may have moved on by itself.
        if (navigation.isFocused()) navigation.replace("PdnConsent");
      },
      onError: showFailure,
    });

  return (
    <EntryScreen title={texts.title}>
      <Input
        value={firstName}
        onChangeText={setFirstName}
        placeholder="Имя"
        autoComplete="given-name"
        autoFocus
        submitBehavior="submit"
        onSubmitEditing={() => lastNameField.current?.focus()}
        maxLength={LONGEST}
        testID="auth-name-first"
      />
      <Input
        ref={lastNameField}
        value={lastName}
        onChangeText={setLastName}
        placeholder="Фамилия"
        autoComplete="family-name"
        onSubmitEditing={() => canSubmit && submit()}
        maxLength={LONGEST}
        testID="auth-name-last"
      />
      <Button
        label={texts.submit}
        onPress={submit}
        disabled={!canSubmit}
        loading={updateMe.isPending}
        testID="auth-name-submit"
      />
    </EntryScreen>
  );
}
