const BEFORE_UNIT = / (?=₽|(?<=\d )(?:км|кг|м|мин|сек|ч|%)(?![а-яё]))/g;

/** The text as it is shown: "₽", and the unit after a number, never begin a line. */
export const unbrokenUnits = (text: string): string => text.replace(BEFORE_UNIT, "\u00A0");
