import { SMS_CODE } from "./people/smsCodes";
import { SAMPLE_PEOPLE } from "./seed/people";
import { type Sandbox, type SandboxOptions, startSandbox } from "./server";

const USUAL_PORT = 4100;

function readPort(text: string): number {
  if (/^\d+$/.test(text) && Number(text) <= 65_535) return Number(text);
  throw new Error(`A port is a number from 0 to 65535, not "${text}"`);
}

type Opening = Omit<SandboxOptions, "port"> & {
  /** The port from the command line. Without one, PORT from the environment is used. */
  askedPort?: string | undefined;
};

/** Starts a sandbox for a developer on the first free port, and prints how to sign in. */
export async function openSandbox({ askedPort, ...options }: Opening): Promise<Sandbox> {
  const port = readPort(askedPort || process.env.PORT || String(USUAL_PORT));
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
