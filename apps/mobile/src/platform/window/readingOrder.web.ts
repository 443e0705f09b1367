import { useEffect } from "react";
import type { UseReadingOrder } from "./readingOrder.types";

let named = 0;

export const useReadingOrder: UseReadingOrder = (list) => {
  useEffect(() => {
    const rows: Element | null = list.current?.getScrollableNode().firstElementChild ?? null;
    if (!rows) return undefined;
    const arrange = () => {
      const ids = [...rows.children].map((row) => {
        named += row.id === "" ? 1 : 0;
        row.id ||= `row-${named}`;
        return row.id;
      });
      rows.setAttribute("aria-owns", ids.reverse().join(" "));
    };
    arrange();
    // Rows come and go while the list is scrolled.
    const changes = new MutationObserver(arrange);
    changes.observe(rows, { childList: true });
    return () => changes.disconnect();
  });
  return false;
};
