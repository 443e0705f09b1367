import { createServer } from "node:http";
import type { AddressInfo } from "node:net";

type SeenRequest = {
  method: string;
  url: string;
  /** The application's own headers in the order in which they came. */
  headers: [name: string, value: string][];
  body: string;
};

/** Text or JSON with a status; "drop" breaks the connection, "half" does so within the body. */
export type Answer =
  | { status: number; body?: unknown; headers?: Record<string, string> }
  | "drop"
  | "half"
  | "silence";

type Rule = (request: SeenRequest) => Answer | Promise<Answer>;

/** A real server on a free port that answers by the given rule and remembers what it was asked. */
export async function startTestServer() {
  const seen: SeenRequest[] = [];
  const rule: { answer: Rule } = { answer: () => ({ status: 204 }) };

  const server = createServer(async (request, response) => {
    const chunks: Uint8Array[] = [];
    for await (const chunk of request) chunks.push(chunk);
    const { method = "", url = "", rawHeaders } = request;
    const asked = {
      method,
      url,
      headers: ownHeaders(rawHeaders),
      body: chunks.map(decode).join(""),
    };
    seen.push(asked);

    const answer = await rule.answer(asked);
    if (answer === "silence") return;
    if (answer === "drop") return request.socket.destroy();
    if (answer === "half") {
      response.writeHead(200, { "Content-Length": "100" }).write("{");
      setTimeout(() => request.socket.destroy(), 20);
      return;
    }
    const { status, body, headers } = answer;
    response.writeHead(status, headers).end(typeof body === "string" ? body : JSON.stringify(body));
  });
  await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));

  const { port } = server.address() as AddressInfo;
  return {
    origin: `http://127.0.0.1:${port}`,
    seen,
    answerWith(answer: Rule) {
      rule.answer = answer;
      seen.length = 0;
    },
    stop() {
      server.closeAllConnections();
      server.close();
    },
  };
}

const decode = (chunk: Uint8Array) => new TextDecoder().decode(chunk);

/** Headers that the HTTP library adds by itself. */
const LIBRARY_HEADERS =
  /^(host|connection|content-length|accept-language|accept-encoding|sec-fetch-mode|user-agent|cache-control|pragma)$/i;

function ownHeaders(raw: string[]): [string, string][] {
  const pairs: [string, string][] = [];
  for (let index = 0; index < raw.length; index += 2) {
    const [name = "", value = ""] = raw.slice(index, index + 2);
    if (!LIBRARY_HEADERS.test(name)) pairs.push([name, value]);
  }
  return pairs;
}
