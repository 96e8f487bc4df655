/**
 * Keeps records right while they are written and read at the same time. What somebody does shows at once; the requests
 * go out in the order of the presses; and an answer that was on its way meanwhile changes nothing that is newer.
 */
import type { Id } from "../api/records";

/** Where the records of a subject are held. */
export interface RecordHolder<Item> {
  get(id: Id): Item | undefined;
  put(item: Item): void;
}

/** The writes of one field that follow each other. */
interface Line {
  last: Promise<unknown>;
  /** What the server has said last. */
  confirmed: unknown;
}

let steps = 0;

/** The moment at which a read begins, for `afterRead`. */
export const startOfRead = (): number => ++steps;

export class RecordWrites<Item extends { id: Id }> {
  readonly #lines = new Map<string, Line>();
  /** When each field was written; a write under way is newer than every read. */
  readonly #written = new Map<Id, Map<keyof Item, number>>();

  constructor(private readonly records: RecordHolder<Item>) {}

  /** Shows at once what is expected of a field, sends it, and shows the answer; after a failure, the field as it was. */
  async send<Field extends keyof Item>(
    id: Id,
    field: Field,
    expected: Item[Field],
    request: () => Promise<Item[Field]>,
  ): Promise<void> {
    const key = `${id}/${String(field)}`;
    const line = this.#lines.get(key) ?? {
      last: Promise.resolve(),
      confirmed: this.records.get(id)?.[field],
    };
    this.#lines.set(key, line);
    const show = (value: unknown, time?: number) => this.#show(id, { [field]: value } as Partial<Item>, time);
    show(expected, Infinity);

    const answer = line.last.then(request);
    const turn = answer.then(
      (value) => void (line.confirmed = value),
      () => undefined,
    );
    line.last = turn;
    try {
      await answer;
    } finally {
      if (line.last === turn) {
        this.#lines.delete(key);
        show(line.confirmed);
      }
    }
  }

  /** Changes a record that is held by what the server has accepted. */
  change(id: Id, change: (item: Item) => Partial<Item>): void {
    const item = this.records.get(id);
    if (item) this.#show(id, change(item));
  }

  /** Takes a whole record that has answered a write. */
  replace(item: Item): void {
    this.#mark(item.id, item, ++steps);
    this.records.put(item);
  }

  /** A record as a read has brought it, with what was written since that read began. */
  afterRead(item: Item, start: number): Item {
    const held = this.records.get(item.id);
    const newer = [...(this.#written.get(item.id) ?? [])].filter(([, time]) => time > start);
    if (!held || newer.length === 0) return item;
    return { ...item, ...Object.fromEntries(newer.map(([field]) => [field, held[field]])) };
  }

  #show(id: Id, fields: Partial<Item>, time = ++steps): void {
    this.#mark(id, fields, time);
    const item = this.records.get(id);
    if (item) this.records.put({ ...item, ...fields });
  }

  #mark(id: Id, fields: Partial<Item>, time: number): void {
    const times = this.#written.get(id) ?? new Map<keyof Item, number>();
    for (const field of Object.keys(fields) as (keyof Item)[]) times.set(field, time);
    this.#written.set(id, times);
  }
}
