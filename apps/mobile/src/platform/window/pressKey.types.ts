/**
 * Properties with which a key presses what isn't a control of the browser's own: a link within a
 * text by Enter, a checkbox or a radio choice by the space bar. On a phone there are none.
 */
export type PressKey = (key: "Enter" | " ", press: () => void) => object;
