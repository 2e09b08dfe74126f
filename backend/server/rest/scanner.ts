import { bounds } from "../bounds";
import { unreadable } from "./errors";

const quoted = /"((?:[^"\\]|\\.)*)"/sy;
const word = /[^".,:!()]+/y;

/** Reads one text of the address from left to right. */
export class Scanner {
  private at = 0;
  private depth = 0;

  constructor(private readonly text: string) {}

  get done(): boolean {
    return this.at === this.text.length;
  }

  /** Steps over the pattern, which must be sticky, when it stands here. */
  match(pattern: RegExp): RegExpExecArray | null {
    pattern.lastIndex = this.at;
    const found = pattern.exec(this.text);
    if (found) this.at = pattern.lastIndex;
    return found;
  }

  take(mark: string): boolean {
    const here = this.text.startsWith(mark, this.at);
    if (here) this.at += mark.length;
    return here;
  }

  expect(mark: string): void {
    if (!this.take(mark)) this.fail();
  }

  /** The name of a column, table or constraint, bare or in double quotes. */
  name(): string {
    return this.quoted() ?? this.match(word)?.[0] ?? this.fail();
  }

  /** A value that ends at a comma or bracket. Quotes count only when they hold all of it: `"a" b` is data. */
  value(): string {
    const start = this.at;
    const text = this.quoted();
    if (text !== null && (this.done || /[,)]/.test(this.text.charAt(this.at)))) return text;
    this.at = start;
    return this.match(/[^,)]*/y)?.[0] ?? "";
  }

  rest(): string {
    const text = this.text.slice(this.at);
    this.at = this.text.length;
    return text;
  }

  /** Reads a list whose parts are separated by commas, and stops at once where it is longer than allowed. */
  list<T>(read: () => T): T[] {
    const items = [read()];
    while (this.take(",")) {
      if (items.length >= bounds.listed) throw unreadable(`more than ${bounds.listed} listed values`);
      items.push(read());
    }
    return items;
  }

  /**
   * Reads something that lies within another, down to `deepest`: each level costs the database far more than the one
   * above.
   */
  deeper<T>(deepest: number, read: () => T): T {
    this.depth += 1;
    if (this.depth > deepest) throw unreadable(`more than ${deepest} levels`);
    const found = read();
    this.depth -= 1;
    return found;
  }

  end(): void {
    if (!this.done) this.fail();
  }

  fail(): never {
    throw unreadable(`"${this.text}" at character ${this.at + 1}`);
  }

  private quoted(): string | null {
    const text = this.match(quoted)?.[1];
    return text?.replace(/\\(.)/gs, "$1") ?? null;
  }
}
