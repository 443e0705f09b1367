import * as contract from "@quorvel/contract";
import { API_PREFIX } from "./http/traffic";
import { allRoutes } from "./routes";
import { createWorld } from "./world";

const names = new Map<unknown, string>(
  Object.entries(contract).map(([name, value]) => [value, name]),
);

const rules = `# What the application asks of its server

- A refusal is JSON, too: \`{ code, message, details?, retryAfter? }\`. The application looks at the
  code, and shows the message when it has no words of its own for it.
- Installed versions refuse an answer with a value that their lists (\`z.enum\`) don't name. So a new value
  waits until those versions are closed.
- A request that comes again under the same \`Idempotency-Key\` or \`X-Idempotency-Key\` gets the
  first answer again; nothing is done twice.
- Countdowns go by the header \`Date\`. The status 426 closes the version in \`X-App-Version\`.
- Live news come over \`${API_PREFIX}/ws/user/:userId\` and \`${API_PREFIX}/ws/chat/:taskId\`, which take the
  access token as \`?token=\`; \`apps/sandbox/src/live\` plays both.
`;

/** Each address with the schemas of the contract, as Markdown. */
export function describeInterface(): string {
  const nameOf = (schema: unknown) => schema && `\`${names.get(schema) ?? "of its own"}\``;
  const rows = allRoutes(createWorld()).map(({ method, path, open, query, body, answer }) => [
    `${method} ${API_PREFIX}${path}`,
    open ? "anybody" : "",
    nameOf(query ?? body),
    nameOf(answer),
  ]);
  const lines = [["request", "who", "takes", "gives"], ["---", "---", "---", "---"], ...rows];
  const table = lines.map((cells) => `| ${cells.map((cell) => cell ?? "").join(" | ")} |`);
  return [rules, ...table, ""].join("\n");
}
