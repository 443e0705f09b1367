/**
 * Properties that let a browser's keyboard press what its own controls don't cover: a link within
 * a text by Enter, a checkbox or a radio choice by the space bar. On a phone there are none.
 */
export type PressKey = (key: "Enter" | " ", press: () => void) => object;
