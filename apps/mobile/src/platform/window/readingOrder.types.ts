import type { RefObject } from "react";
import type { FlatList } from "react-native";

/**
 * Lets screen readers read an inverted list from top to bottom, not in the order of its rows. True
 * when the list itself has to lay out its rows from top to bottom.
 */
export type UseReadingOrder = (list: RefObject<FlatList | null>) => boolean;
