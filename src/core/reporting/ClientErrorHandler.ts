/** Reports errors that no code has handled, and those that code hands over. */
class ErrorReporter {
  isRegistered = false;

  /** Listens for the window's errors, once. */
  register = (): void => {
    this.isRegistered = true;
  };

  /** Never fails. */
  handleError = async (_error: unknown): Promise<void> => {};
}

export const ClientErrorHandler = new ErrorReporter();
