import { StyleSheet } from "react-native";
import { system } from "#/platform/system/system";
import { radius, space, typography } from "../metrics";
import type { ColorTokens } from "../theme";

const monospace = system.os === "ios" ? "Menlo" : "monospace";

/** The look of legal documents and of explanatory texts. */
export const legalMarkdownStyles = (colors: ColorTokens) =>
  StyleSheet.create({
    body: { ...typography.secondary, color: colors.textPrimary },
    heading1: { ...typography.textTitle, color: colors.textPrimary },
    heading2: { ...typography.textHeading, color: colors.textPrimary },
    heading3: { ...typography.cardTitle, color: colors.textPrimary },
    strong: { fontWeight: "700" },
    emphasis: { fontStyle: "italic" },
    item: { flexDirection: "row", gap: space.item },
    marker: { minWidth: 14, color: colors.brandPrimary },
    itemText: { flex: 1 },
    quote: { borderLeftWidth: 3, borderLeftColor: colors.brandPrimary, paddingLeft: space.row },
    quoteText: { color: colors.textSecondary, fontStyle: "italic" },
    code: { fontFamily: monospace, backgroundColor: colors.surface },
    codeBlock: { backgroundColor: colors.surface, padding: space.row, borderRadius: radius.badge },
    wide: { width: "100%" },
    table: { flex: 1, borderWidth: 1, borderColor: colors.textTertiary },
    row: { flexDirection: "row" },
    line: { borderTopWidth: 1, borderColor: colors.textTertiary },
    head: { backgroundColor: colors.brandLight },
    cell: { flex: 1, padding: 6 },
    rule: { height: 1, backgroundColor: colors.border },
  });

export type MarkdownStyles = ReturnType<typeof legalMarkdownStyles>;
