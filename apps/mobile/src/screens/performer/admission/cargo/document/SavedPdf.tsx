/*
 * Downloads the policy's PDF, shows its pages in a frame and reports a failure through `onLost`,
 * after which the form offers to reload the files. PolicyFile keys it by `files.round`, so a
 * successful reload mounts it afresh.
 */
import { useEffect, useEffectEvent } from "react";
import { StyleSheet, View } from "react-native";
import { discardFile } from "#/platform/storage/discardFile";
import { PdfPages } from "#/screens/shared/documents/PdfPages";
import { useFoundFile } from "#/screens/shared/documents/useFoundFile";
import { downloadDocument } from "#/session/viewedDocument";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = { uri: string; onLost: () => void };

/** The saved policy. Its copy on the phone is deleted when the user leaves. */
export function SavedPdf({ uri, onLost }: Props) {
  const { colors } = useTheme();
  const { file, failed, onFailed } = useFoundFile(async ({ left }) => {
    const copy = await downloadDocument(uri, left);
    // Registered only after the download has succeeded, since there is no copy to delete before
    // that.
    left.addEventListener("abort", () => discardFile(copy), { once: true });
    return copy;
  });
  // Lets the effect call the newest `onLost` without depending on it: useSavedFiles makes a new
  // function on each render, which would otherwise run the effect again while `failed` stays true.
  const tellLost = useEffectEvent(onLost);
  useEffect(() => {
    if (failed) tellLost();
  }, [failed]);
  return (
    <View style={[styles.frame, { borderColor: colors.border }]}>
      {file ? (
        <PdfPages uri={file} onPageChanged={() => {}} onError={onFailed} />
      ) : (
        !failed && <LoadingIndicator fullScreen />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    height: 400,
    overflow: "hidden",
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.card,
  },
});
