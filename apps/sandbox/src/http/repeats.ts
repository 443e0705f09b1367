const KEY_HEADERS = ["idempotency-key", "x-idempotency-key"] as const;
const REMEMBERED = 2000;

/**
 * Answers a repeated request with its first answer, instead of carrying it out twice. Refused
 * requests aren't kept, so that they can be tried again with the same key.
 */
export class Repeats {
  private answers = new Map<string, Promise<unknown>>();

  async once(
    request: { who: string; method: string; path: string; headers: Record<string, unknown> },
    work: () => Promise<unknown>,
  ): Promise<unknown> {
    const keys = KEY_HEADERS.flatMap((name) => {
      const key = request.headers[name];
      return key ? [`${request.who} ${request.method} ${request.path} ${key}`] : [];
    });
    if (request.method === "GET" || keys.length === 0) return work();

    for (const key of keys) {
      const earlier = this.answers.get(key);
      if (earlier) return earlier;
    }
    const answer = work();
    for (const key of keys) this.answers.set(key, answer);
    try {
      return await answer;
    } catch (error) {
      for (const key of keys) this.answers.delete(key);
      throw error;
    } finally {
      for (const key of this.answers.keys()) {
        if (this.answers.size <= REMEMBERED) break;
        this.answers.delete(key);
      }
    }
  }
}
