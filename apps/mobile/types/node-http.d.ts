/** The little of Node.js that tests need to talk to a real server; the application has no Node.js. */
declare module "node:http" {
  type IncomingMessage = AsyncIterable<Uint8Array> & {
    method: string;
    url: string;
    /** Names and values in turn, as they came. */
    rawHeaders: string[];
    socket: { destroy(): void };
  };
  type ServerResponse = {
    writeHead(status: number, headers?: Record<string, string>): ServerResponse;
    write(text: string): void;
    end(text?: string): void;
  };
  type Server = {
    listen(port: number, host: string, ready: () => void): void;
    address(): { port: number };
    closeAllConnections(): void;
    close(): void;
  };
  export function createServer(
    answer: (request: IncomingMessage, response: ServerResponse) => void,
  ): Server;
}
