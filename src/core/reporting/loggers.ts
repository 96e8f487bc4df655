/** Diagnostic messages on the console: warnings and errors only, each with the name of its logger. */
import log from "loglevel";

export type Logger = Pick<log.Logger, "debug" | "info" | "warn" | "error">;

log.setLevel("warn", false);

/** Writes all arguments unchanged. */
export const defaultLogger: Logger = log;

/** Writes "[name]: " and the first argument. */
export function getLogger(name: string): Logger {
  if (name === "default") return defaultLogger;
  const logger = log.getLogger(name);
  const writeTo = logger.methodFactory;
  logger.methodFactory = (level, ...rest) => {
    const write = writeTo(level, ...rest);
    return (message: unknown) => write(`[${name}]: ${String(message)}`);
  };
  logger.setLevel("warn", false);
  return logger;
}
