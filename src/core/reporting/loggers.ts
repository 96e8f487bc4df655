/** Diagnostic messages on the console: warnings and errors only, each with the name of its logger. */
import log from "loglevel";

export type Logger = Pick<log.Logger, "debug" | "info" | "warn" | "error">;

const createMethod = log.methodFactory;

/** Named loggers write "[name]: " and the first argument; the default one writes all arguments unchanged. */
log.methodFactory = (method, level, name) => {
  const write = createMethod(method, level, name);
  if (name === undefined || name === "default") return write;
  return (message: unknown) => write(`[${String(name)}]: ${String(message)}`);
};
log.setLevel("warn", false);

export const getLogger = (name = "default"): Logger => log.getLogger(name);
