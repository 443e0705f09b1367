/** A person's name as other users see it: "Анна С". */
export const formatNameWithInitial = (firstName: string, lastNameInitial: string): string =>
  `${firstName} ${lastNameInitial}`.trim();
