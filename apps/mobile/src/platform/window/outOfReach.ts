/** A style for the screen of a tab that isn't chosen. A phone removes such a screen by itself. */
export const outOfReach: object = {};
