import type { TenantRequest } from '../request';

/** The arguments of a call. Members that are null or the empty text count as not given. */
export class Input {
  constructor(readonly members: unknown) {}

  static of({ body }: TenantRequest): Input {
    return new Input(body).record('input');
  }

  text(name: string): string | undefined {
    const value = this.get(name);
    return value === undefined ? undefined : String(value);
  }

  /** A single text counts as a list of one. */
  texts(name: string): string[] {
    const value = this.get(name) ?? [];
    return (Array.isArray(value) ? value : [value]).map(String);
  }

  /** A list, or the words of a text. */
  words(name: string): string[] {
    return this.texts(name).flatMap((text) => text.split(' '));
  }

  /** A whole number above 0. */
  number(name: string, otherwise: number): number {
    const value = Number(this.get(name));
    return Number.isInteger(value) && value > 0 ? value : otherwise;
  }

  /** Times are in UTC, with or without "Z". */
  time(name: string): number | undefined {
    const time = Date.parse((this.text(name) ?? '').replace(/Z?$/, 'Z'));
    return isNaN(time) ? undefined : time;
  }

  record(name: string): Input {
    return new Input(this.get(name));
  }

  records(name: string): Input[] {
    const value = this.get(name);
    return Array.isArray(value) ? value.map((record) => new Input(record)) : [];
  }

  private get(name: string): unknown {
    const value: unknown = Object(this.members)[name];
    return value === null || value === '' ? undefined : value;
  }
}
