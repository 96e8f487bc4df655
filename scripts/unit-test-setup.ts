/** Tests that ask for the Node environment have no document to mend. */
if (typeof document !== "undefined") await import("../src/ui-kit/html/testDocument.ts");
export {};
