/** Somebody as strangers see them: "Анна С". */
export const formatNameWithInitial = (firstName: string, lastNameInitial: string): string =>
  `${firstName} ${lastNameInitial}`.trim();
