/*
 * Writes the contract's error codes and the server's addresses as two Markdown tables. The map of
 * schema names is filled once, when the module loads; each call then creates a fresh world just to
 * get the list of routes from it.
 */
import * as contract from "@quorvel/contract";
import { API_PREFIX } from "./http/traffic";
import { allRoutes } from "./routes";
import { createWorld } from "./world";

/** The names under which the contract exports each schema: some have several. */
const names = new Map<unknown, string>();
// Schemas are looked up by object identity, so an endpoint has to use the very object that the
// contract exports. An equal copy would have no name, and `describeInterface` would throw.
for (const [name, value] of Object.entries(contract)) {
  const others = names.get(value);
  names.set(value, others ? `${others}, ${name}` : name);
}

/** The server's error codes and addresses as Markdown, for the README of the contract's package. */
export function describeInterface(): string {
  const codes = Object.entries(contract.ERROR_CODES).map(([code, meaning]) => [
    `\`${code}\``,
    meaning,
  ]);
  const addresses = allRoutes(createWorld()).map(({ method, path, open, query, body, answer }) => {
    const address = `${method} ${API_PREFIX}${path}`;
    // If an endpoint has both a query and a body schema, only the query is shown. A missing schema
    // stays undefined and becomes an empty cell.
    const schemas = [query ?? body, answer].map((schema) => {
      const name = names.get(schema);
      if (schema && !name) throw new Error(`The contract names no schema for ${address}`);
      return name;
    });
    return [address, open && "anybody", ...schemas];
  });
  return `
## Error codes

${table(["code", "status: reason; what the application does"], codes)}

## Addresses

Names with a comma between them are the same schema.

${table(["request", "open to", "takes", "gives"], addresses)}
`;
}

/**
 * `||` also blanks the `false` or undefined that `open && "anybody"` gives for endpoints that need
 * signing in.
 */
const table = (head: string[], rows: unknown[][]): string =>
  [head, head.map(() => "---"), ...rows]
    .map((cells) => `| ${cells.map((cell) => cell || "").join(" | ")} |`)
    .join("\n");
