import type { RefObject } from "react";
import type { FlatList } from "react-native";

/**
 * Lets screen readers read an inverted list from its top to its bottom, not in the order in which its
 * rows were laid out. True where only rows that are laid out in that order help.
 */
export type UseReadingOrder = (list: RefObject<FlatList | null>) => boolean;
