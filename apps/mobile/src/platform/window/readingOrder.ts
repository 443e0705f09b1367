import type { UseReadingOrder } from "./readingOrder.types";

/** VoiceOver reads by position on the screen, so it needs no help. */
export const useReadingOrder: UseReadingOrder = () => false;
