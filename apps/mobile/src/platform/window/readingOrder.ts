import type { UseReadingOrder } from "./readingOrder.types";

/** VoiceOver goes by where things stand. */
export const useReadingOrder: UseReadingOrder = () => false;
