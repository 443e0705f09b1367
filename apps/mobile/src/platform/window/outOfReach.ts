/** For a tab that isn't chosen. A phone takes it off the screen by itself. */
export const outOfReach: object = {};
