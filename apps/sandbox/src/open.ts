import { SMS_CODE } from "./people/smsCodes";
import { SAMPLE_PEOPLE } from "./seed/people";
import { type Sandbox, type SandboxOptions, startSandbox } from "./server";

const USUAL_PORT = 4100;

/** Starts a sandbox for a person to play with, on the first free port, and says how to get in. */
export async function openSandbox({
  port = USUAL_PORT,
  ...options
}: SandboxOptions): Promise<Sandbox> {
  const sandbox = await startOnFreePort(port, { alive: true, ...options });
  const hasPages = options.previewDir !== undefined;
  console.log(`${hasPages ? "Кворвел" : "The marketplace's server"} runs at ${sandbox.url}\n`);
  if (hasPages) {
    console.log("Open it as one of these people, or several in windows side by side:\n");
  } else {
    console.log(`Sign in with one of these numbers and the code ${SMS_CODE}:\n`);
  }
  for (const { phone, door, name, about } of SAMPLE_PEOPLE) {
    const address = new URL(sandbox.url);
    address.hostname = `${door}.localhost`;
    const entry = hasPages ? `${address.origin.padEnd(30)}  ${phone}` : phone;
    console.log(`  ${entry}  ${name.padEnd(14)}  ${about}`);
  }
  if (hasPages) {
    console.log(`\nAt ${sandbox.url} sign in by number, with the code ${SMS_CODE}.`);
  }
  console.log("Any other +79… number makes a new account.\n");
  console.log("A paid task that nobody takes for a minute gets a performer, who does it.");
  console.log("To do it yourself at once, let it start within half an hour.\n");
  return sandbox;
}

async function startOnFreePort(port: number, options: SandboxOptions): Promise<Sandbox> {
  try {
    return await startSandbox({ ...options, port });
  } catch (error) {
    if ((error as { code?: string }).code !== "EADDRINUSE") throw error;
    return startOnFreePort(port + 1, options);
  }
}
