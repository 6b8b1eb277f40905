/** `ON_DAY='2027-01-01 10:00'`: tests run as if they had begun on that day in Moscow. */
const wanted = process.env['ON_DAY'];

/** How far the tests' clock is ahead of this machine's. */
export const ahead = wanted ? new Date(`${wanted.replace(' ', 'T')}+03:00`).getTime() - Date.now() : 0;
if (Number.isNaN(ahead)) throw new Error(`ON_DAY is "${wanted}", not like "2027-01-01 10:00"`);

/** Moves the clock of the process or the page in which it runs. */
export function moveClock(milliseconds: number): void {
  const RealDate = Date;
  const now = () => RealDate.now() + milliseconds;
  globalThis.Date = new Proxy(RealDate, {
    apply: () => new RealDate(now()).toString(),
    construct: (real, values, target) => Reflect.construct(real, values.length ? values : [now()], target) as object,
    get: (real, name) => (name === 'now' ? now : (Reflect.get(real, name) as unknown)),
  });
  RealDate.prototype.constructor = Date;
}

if (ahead) moveClock(ahead);
