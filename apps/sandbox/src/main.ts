import { parseArgs } from "node:util";
import { openSandbox } from "./open";

try {
  const { port } = parseArgs({ options: { port: { type: "string" } } }).values;
  await openSandbox({ askedPort: port });
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
