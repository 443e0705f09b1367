import type { TextStyle } from "react-native";

/** Distances. */
export const space = {
  /** From the screen's sides to its content. */
  screen: 20,
  /** Between blocks of a screen. */
  block: 16,
  /** From a card's or a sheet's edge to its content. */
  card: 16,
  /** Between the parts of a row, around them, and between rows. */
  row: 12,
  /** Between neighbouring controls, an icon and its text, a label and its field. */
  item: 8,
  /** Between lines of a card. */
  line: 6,
};

/** Heights and widths. Heights are minimums: everything with text grows with the type. */
export const size = {
  button: 52,
  control: 48,
  touch: 44,
  chip: 36,
  header: 56,
  icon: 20,
  /** A dialog or a column on a wide window. */
  column: 440,
};

export const radius = { control: 12, card: 12, sheet: 20, badge: 8, full: 999 };

/** The type scale; `Text` of the kit takes its keys as variants. */
export const typography = {
  /** Title of a first screen: sign-in, onboarding. */
  hero: { fontSize: 28, lineHeight: 34, fontWeight: "700" },
  /** Title of a home screen. */
  title: { fontSize: 24, lineHeight: 30, fontWeight: "700" },
  /** Title of an inner screen, a dialog or a notice. */
  heading: { fontSize: 17, lineHeight: 24, fontWeight: "600" },
  /** Title and price on a card. */
  cardTitle: { fontSize: 16, lineHeight: 22, fontWeight: "600" },
  /** The one number that a screen is opened for. */
  figure: { fontSize: 36, lineHeight: 42, fontWeight: "700" },
  /** Titles within a long text. */
  textTitle: { fontSize: 22, lineHeight: 30, fontWeight: "700" },
  textHeading: { fontSize: 18, lineHeight: 25, fontWeight: "700" },
  button: { fontSize: 16, lineHeight: 22, fontWeight: "500" },
  body: { fontSize: 15, lineHeight: 21 },
  /** A link, a tab or a value that stands out of the body text. */
  bodyStrong: { fontSize: 15, lineHeight: 21, fontWeight: "600" },
  secondary: { fontSize: 14, lineHeight: 20 },
  secondaryStrong: { fontSize: 14, lineHeight: 20, fontWeight: "500" },
  /** Field labels, hints and errors. */
  label: { fontSize: 13, lineHeight: 18 },
  small: { fontSize: 12, lineHeight: 17 },
  badge: { fontSize: 12, lineHeight: 16, fontWeight: "600" },
} satisfies Record<string, TextStyle>;

export type TypeVariant = keyof typeof typography;

/** The type in text fields. It has no line height, which would cut the text off on Android. */
export const inputFontSize = 16;
