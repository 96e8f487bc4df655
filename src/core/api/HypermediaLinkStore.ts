/**
 * What the user may do with a record: the server sends a link for every action, and performing the action
 * sends exactly that link's request. No link, no control.
 */
import { Deferred, type DeferredPromise } from "../deferred";
import { api } from "./api";
import type { Link, Linked } from "./records";
import type { ServerException } from "./ServerException";

export type LinkParameters = Record<string, unknown>;

type LinkedEntity = Linked & { sessionID?: string };

export class HypermediaLink {
  readonly sessionID?: string;

  constructor(
    readonly entityRef: string | undefined,
    readonly action: string,
    readonly data: Link,
    readonly entity?: LinkedEntity,
  ) {
    this.sessionID = entity?.sessionID;
  }

  hasParam(name: string): boolean {
    const { parameters } = this.data;
    return !!parameters && !Array.isArray(parameters) && Object.hasOwn(parameters, name);
  }

  /** The values to choose from, by parameter; null when the link has no parameters. */
  getEnumsParams(): Record<string, unknown[]> | null {
    const { parameters } = this.data;
    if (!parameters) return null;
    const choices = Object.entries(parameters).map(([name, parameter]) => [name, parameter.enum]);
    return Object.fromEntries(choices.filter(([, values]) => values));
  }

  /** Writes the link's defaults into the given record, then sends it. */
  perform<T = unknown>(parameters?: LinkParameters | null): DeferredPromise<T, ServerException> {
    const values = parameters ?? {};
    for (const [name, value] of this.defaults()) if (!Object.hasOwn(values, name)) values[name] = value;
    if (this.sessionID) values["sessionID"] = this.sessionID;

    const [, scheme, host, path = "", query] = URI.exec(this.data.href ?? "") ?? [];
    if (!scheme || !host) return new Deferred<T, ServerException>().reject().promise();

    const target = (query ? `${path}?${query}` : path).replace(/^\/+/, "");
    return api.call<T>(target, values, {
      apiPath: "",
      baseURL: `${scheme}://${host}`,
      type: this.data.method ?? "GET",
      contentType: this.data.contentType ?? "application/json; charset=UTF-8",
      needsAnswer: true,
    });
  }

  performPromise<T = unknown>(parameters?: LinkParameters | null): Promise<T> {
    return new Promise((resolve, reject) => {
      this.perform<T>(parameters).done(resolve).fail(reject);
    });
  }

  private defaults(): [string, unknown][] {
    const parameters = this.data.parameters ?? {};
    return Array.isArray(parameters)
      ? parameters.map(({ id, value }) => [id, value])
      : Object.entries(parameters).map(([name, { value }]) => [name, value]);
  }
}

/** Scheme, host, path and query of an address. */
const URI = /^(?:([^:/?#]+):)?(?:\/\/([^/?#]*))?([^?#]*)(?:\?([^#]*))?/;

class LinkStore {
  private readonly links = new Map<string, HypermediaLink>();

  /** Keeps the links of a record for `getLink`, in the order of their actions. */
  addLinksFromEntity<T extends LinkedEntity>(
    entity: T | null | undefined,
    refField: keyof T & string = "ref",
  ): HypermediaLink[] {
    const ref = entity?.[refField] as string | undefined;
    if (!ref || !entity?.links) return [];
    return Object.entries(entity.links)
      .filter(([, data]) => data)
      .toSorted(([a], [b]) => (a < b ? -1 : 1))
      .map(([action, data]) => {
        const link = new HypermediaLink(ref, action, data, entity);
        this.links.set(keyOf(ref, action), link);
        return link;
      });
  }

  getLink(ref: string, action: string): HypermediaLink | undefined {
    return this.links.get(keyOf(ref, action));
  }

  hasAction(entity: Linked | null | undefined, action: string | null | undefined): boolean {
    return !!action && !!entity?.links && Object.hasOwn(entity.links, action) && !!entity.links[action];
  }

  getAction(entity: Linked | null | undefined, action: string): HypermediaLink | null {
    const data = this.hasAction(entity, action) && entity?.links?.[action];
    return data ? new HypermediaLink(undefined, action, data) : null;
  }

  getEnumParams(entity: Linked | null | undefined, action: string) {
    return this.getAction(entity, action)?.getEnumsParams();
  }

  /** One function for each combination of the action's choices; what it is given wins over them. */
  getEnumCalls(entity: Linked | null | undefined, action: string) {
    const choices = this.getEnumParams(entity, action);
    if (!choices || Object.keys(choices).length === 0) return [];
    return this.getEnumPermutations(choices).map(
      (combination) => (parameters?: LinkParameters) =>
        this.performAction(entity, action, Object.assign({}, ...combination, parameters)),
    );
  }

  /** Every combination of one value a name, as lists of {name: value}; the first name varies fastest. */
  getEnumPermutations(choices: Record<string, readonly unknown[]>): Record<string, unknown>[][] {
    return Object.entries(choices).reduce<Record<string, unknown>[][]>(
      (combinations, [name, values]) =>
        values.flatMap((value) => combinations.map((combination) => [...combination, { [name]: value }])),
      [[]],
    );
  }

  /** Null when the record does not offer the action. */
  performAction<T = unknown>(
    entity: Linked | null | undefined,
    action: string,
    parameters?: LinkParameters,
  ): DeferredPromise<T, ServerException> | null {
    return this.getAction(entity, action)?.perform<T>(parameters) ?? null;
  }

  async performActionPromise<T = unknown>(
    entity: Linked | null | undefined,
    action: string,
    parameters?: LinkParameters,
  ): Promise<T> {
    const link = this.getAction(entity, action);
    if (!link) throw "Link not found";
    return link.performPromise<T>(parameters);
  }
}

function keyOf(ref: string, action: string): string {
  return `${ref}'_'${action}`;
}

export const HypermediaLinkStore = new LinkStore();
