/** A multipart form whose values may be picked files. The runtime turns it into the form that it sends. */
import { UploadMethod, isFileHandle, type FileHandle } from "./FileHandle";

export type FormValue = string | FileHandle;

export class RuntimeFormData {
  readonly type = "RuntimeFormData";
  /**
   * Names keep the order in which they were first added. Each name's values are unique: equal
   * texts merge, while files merge only if they are the same handle.
   */
  readonly data = new Map<string, Set<FormValue>>();

  static isRuntimeFormData(value: unknown): value is RuntimeFormData {
    return (value as RuntimeFormData | null | undefined)?.type === "RuntimeFormData";
  }

  append(name: string, value: FormValue, fieldName = "file"): void {
    // This alters the handle itself, so a file sent alone afterwards would travel as multipart,
    // too. The field name does not affect the key under which the form stores it.
    if (isFileHandle(value)) value.setUploadMethod(UploadMethod.multiPart(fieldName));
    const values = this.data.get(name) ?? new Set();
    this.data.set(name, values.add(value));
  }

  delete(name: string): void {
    this.data.delete(name);
  }

  get(name: string): FormValue | null {
    // The first value in order of insertion, or null for an unknown name.
    return this.getAll(name)[0] ?? null;
  }

  getAll(name: string): FormValue[] {
    // A new array, so callers can change it without touching the form.
    return [...(this.data.get(name) ?? [])];
  }

  has(name: string): boolean {
    return this.data.has(name);
  }

  set(name: string, value: FormValue, fieldName?: string): void {
    // Earlier values must go first, as append would only add to them. The name thereby moves to
    // the end of the order.
    this.delete(name);
    this.append(name, value, fieldName);
  }

  forEach(visit: (value: FormValue, name: string, form: RuntimeFormData) => void, context?: unknown): void {
    for (const [name, values] of this.data) {
      // A name with two values is visited twice, value before name as in the browser's FormData.
      for (const value of values) visit.call(context, value, name, this);
    }
  }
}
