import { useEffect, useEffectEvent } from "react";

export type PaymentState = "ready" | "pending" | "failed";

type Poll = {
  /** Asks the server. A failure means that nothing is known yet. */
  ask: () => Promise<PaymentState>;
  /** The pause before each request. */
  pollMs: number;
  /** A payment that is still pending after so many requests counts as failed. */
  maxPolls: number;
  onEnd: (end: "success" | "fail") => void;
};

/** Asks how a payment went, one request at a time, until it is over. */
export function usePaymentPoll({ ask, pollMs, maxPolls, onEnd }: Poll): void {
  const askNow = useEffectEvent(ask);
  const end = useEffectEvent(onEnd);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let left = maxPolls;
    let isWatched = true;

    const poll = async () => {
      left -= 1;
      const state = await askNow().catch((): PaymentState => "pending");
      if (!isWatched) return;
      if (state === "ready") end("success");
      else if (state === "failed" || left <= 0) end("fail");
      else wait();
    };
    const wait = () => {
      timer = setTimeout(() => void poll(), pollMs);
    };

    wait();
    return () => {
      isWatched = false;
      clearTimeout(timer);
    };
  }, [pollMs, maxPolls]);
}
