/**
 * Builds one object that forwards to several, so that each part keeps its own state, private
 * fields included. Names are gathered from the base class up, then each becomes a bound method or
 * a getter and setter pair. When two parts share a name, the later part wins.
 */
type Intersection<Union> = (Union extends unknown ? (part: Union) => void : never) extends (
  part: infer Whole,
) => void
  ? Whole
  : never;

/** Without the private ones. */
type Members<Part> = Part extends object ? Pick<Part, keyof Part> : never;

/** One object with the members of several: each is read, written and called on the one that it belongs to. */
export function joinParts<Parts extends object[]>(...parts: Parts): Intersection<Members<Parts[number]>> {
  const whole = {};
  for (const part of parts) {
    for (const name of memberNames(part)) {
      Object.defineProperty(whole, name, { ...memberOf(part, name), configurable: true, enumerable: true });
    }
  }
  return whole as Intersection<Members<Parts[number]>>;
}

function memberNames(part: object): string[] {
  const prototype = Object.getPrototypeOf(part) as object;
  const inherited = prototype === Object.prototype ? [] : memberNames(prototype);
  return [...inherited, ...Object.getOwnPropertyNames(part)].filter((name) => name !== "constructor");
}

function memberOf(part: object, name: string): PropertyDescriptor {
  // Private fields work only with the part itself as `this`, hence the binding. Own functions pass
  // through the accessors instead, so replacing one later takes effect.
  const isMethod = !Object.hasOwn(part, name) && typeof Reflect.get(part, name) === "function";
  if (isMethod) return { value: (Reflect.get(part, name) as () => unknown).bind(part), writable: true };
  return {
    get: () => Reflect.get(part, name) as unknown,
    set: (value) => void Reflect.set(part, name, value),
  };
}
