/** Tests that ask for the Node environment have no document to mend. */
if (typeof document !== "undefined") {
  await import("../src/ui-kit/html/testDocument.ts");
  // A call that no test has provided for must not reach whatever listens on this machine.
  globalThis.fetch = async (request) => {
    throw new TypeError(`No test has provided for ${request instanceof Request ? request.url : request}`);
  };
}

export {};
