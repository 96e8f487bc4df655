/** Diagnostic messages on the console: warnings and errors only, each with the name of its logger. */
type Write = (...messages: unknown[]) => void;

export type Logger = Record<"debug" | "info" | "warn" | "error", Write>;

const write = (level: "warn" | "error", name: string): Write =>
  name === "default"
    ? (...messages) => console[level](...messages)
    : (message) => console[level](`[${name}]: ${String(message)}`);

/** Named loggers write their first argument only, the default one all of them. */
export const getLogger = (name = "default"): Logger => ({
  debug: () => undefined,
  info: () => undefined,
  warn: write("warn", name),
  error: write("error", name),
});
