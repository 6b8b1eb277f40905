import { Bank } from '../frame/bank';

const attempts = 3;
export const codeLife = 300;
/** After this number of requests within `pause` the user has to wait. */
const requestLimit = 5;
const pause = 600;

export interface CodeRequest<T> {
  id: string;
  login: string;
  code: string;
  left: number;
  until: number;
  /** The change that the code confirms. */
  change: T;
}

export type CodeVerdict<T> = { right: true; change: T; request: CodeRequest<T> } | { right: false; text: string; left: number };

/** Changes that wait for a code, which the bank has sent to the new phone or address. */
export class CodeRequests<T> {
  private _lastId = 0;
  private readonly _open = new Map<string, CodeRequest<T>>();
  /** The times of the last requests, by login. */
  private readonly _asked = new Map<string, number[]>();

  constructor(private readonly _bank: Bank) {}

  /** The number of seconds until the user may request another code. */
  waitOf(login: string): number {
    const asked = this._recent(login);
    return asked.length < requestLimit ? 0 : Math.ceil((asked[0] + pause * 1000 - Date.now()) / 1000);
  }

  /** Creates a request and ends the user's former one. */
  open(login: string, change: T): CodeRequest<T> {
    for (const [id, request] of this._open) if (request.login === login) this._open.delete(id);
    this._asked.set(login, [...this._recent(login), Date.now()]);
    const id = String(++this._lastId);
    const request = { id, login, change, code: this._bank.code(), left: attempts, until: Date.now() + codeLife * 1000 };
    this._open.set(id, request);
    return request;
  }

  /** Continues the same request with a new code, which is sent to another phone or address. */
  renewCode(request: CodeRequest<T>): void {
    this._open.set(request.id, Object.assign(request, { code: this._bank.code(), left: attempts, until: Date.now() + codeLife * 1000 }));
  }

  /** The request ends with the right code or with the last wrong one. */
  check(login: string, id: string | undefined, code: string | undefined): CodeVerdict<T> {
    const request = this._open.get(id ?? '');
    if (!request || request.login !== login || request.until < Date.now())
      return { right: false, text: 'Код больше не действует. Запросите новый', left: attempts };
    if (request.code === code) {
      this._open.delete(request.id);
      return { right: true, change: request.change, request };
    }
    request.left--;
    if (!request.left) this._open.delete(request.id);
    const text = request.left ? 'Неверный код' : 'Код введен неверно три раза. Начните заново';
    return { right: false, text, left: request.left };
  }

  private _recent(login: string): number[] {
    return (this._asked.get(login) ?? []).filter((time) => time > Date.now() - pause * 1000);
  }
}
