import {
  type PricingPreviewRequest,
  PricingPreviewRequestSchema,
  PricingPreviewResponseSchema,
} from "@quorvel/contract/pricing";
import { useQuery } from "@tanstack/react-query";
import { FRESH_MS, POLL_MS } from "./freshness";
import { pricingPreviewKey } from "./keys";
import { postAs } from "./request/requests";

/** What a task would cost with the marketplace's commission; idle without a body. */
export const usePricingPreview = (body: PricingPreviewRequest | null, { enabled = true } = {}) =>
  useQuery({
    queryKey: pricingPreviewKey(body),
    queryFn: () =>
      postAs(
        PricingPreviewResponseSchema,
        "/pricing/preview",
        PricingPreviewRequestSchema.parse(body),
      ),
    enabled: enabled && body !== null,
    staleTime: FRESH_MS.watched,
    // Otherwise only another price in the form would ask again.
    refetchInterval: ({ state }) => (state.status === "error" ? POLL_MS.missingPrice : false),
  });
