import { HttpErrorResponse, HttpHeaders, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { spawn } from 'node:child_process';
import { defer, firstValueFrom, NEVER, of } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { SessionEndPoints } from 'corvane/app/session.end-points';
import { AUTHORIZED_REQUEST_OPTIONS } from 'corvane/core/http-requests/authorized-request-options';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { HTTP_SERVICE, IHttpService } from 'corvane/core/http-requests/http-service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { ResponseType } from 'corvane/core/http-requests/models/request-options-args';
import { StatefullRequestService } from 'corvane/core/http-requests/session/statefull-request.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';

/** Where a connection breaks: before the request reaches the bank, or after the bank has carried it out. */
export interface Cut {
  path: string;
  when: 'before' | 'after';
  /** How many requests to the path still succeed before that. */
  skip?: number;
}

/** In milliseconds: less than a test waits for the bank, as nobody would stop a bank that comes later. */
const longestStart = 110_000;

/** Runs the real local bank in a process of its own, and sends it the requests of a signed-in user. */
export class LocalBank {
  cut?: Cut;
  private _cookie = '';

  private constructor(
    private readonly _address: string,
    readonly stop: () => void,
  ) {}

  static async start(): Promise<LocalBank> {
    // Port 0 is any that is free.
    const environment = { ...process.env, PORT: '0', QUIET: '1', HOST: '127.0.0.1' };
    // The bank's day is that of the tests.
    const imports = ['--import', 'tsx', '--import', './tools/on-day.ts'];
    const server = spawn(process.execPath, [...imports, 'bank/main.ts'], { env: environment, stdio: ['ignore', 'pipe', 'inherit'] });
    // An interrupted test run must stop the bank, too.
    process.once('exit', () => server.kill());
    const limit = setTimeout(() => server.kill(), longestStart);
    const port = await new Promise<string>((resolve, reject) => {
      server.stdout.on('data', (text) => {
        const [, found] = /answers at .*:(\d+)/.exec(String(text)) ?? [];
        if (found) resolve(found);
      });
      server.once('exit', () => reject(new Error('The local bank has not started')));
    }).finally(() => clearTimeout(limit));
    return new LocalBank(`http://127.0.0.1:${port}/`, () => server.kill());
  }

  /** Resets the bank and signs the user in. The test bed then has the app's own request service. */
  async signIn(login = 'demo'): Promise<AuthorizedRequestService> {
    this.cut = undefined;
    await this.sandbox('reset', {});
    Object.assign(EndPoints, { ClientRestPath: 'bank/rest/client/', RestPath: 'bank/rest/' });
    TestBed.configureTestingModule({
      providers: [
        { provide: HTTP_SERVICE, useValue: this._createTransport() },
        { provide: UserCredentialsService, useValue: { set: () => of(undefined), errorEvent: NEVER } },
        {
          provide: AUTHORIZED_REQUEST_OPTIONS,
          useValue: { loginEndpoint: SessionEndPoints.Login, logoutEndpoint: SessionEndPoints.Logout },
        },
        { provide: AuthorizedRequestService, useExisting: StatefullRequestService },
      ],
    });
    await firstValueFrom(TestBed.inject(StatefullRequestService).authenticateDigest({ login, password: 'demo' }));
    return TestBed.inject(AuthorizedRequestService);
  }

  /** Reads or changes the bank's data past its usual interface. */
  async sandbox<T>(path: string, body?: object): Promise<T> {
    const init = body && { method: 'POST', body: JSON.stringify(body), headers: { 'content-type': 'application/json' } };
    return (await fetch(`${this._address}sandbox/${path}`, init)).json() as Promise<T>;
  }

  private _createTransport(): IHttpService {
    const request: IHttpService['request'] = (url, method, data, headers, responseType, _credentials, contentType) =>
      defer(() => this._send(url, method, data, headers, responseType, contentType));
    return {
      request,
      post: (url, data, headers) => request(url, 'POST', data, headers) as never,
    };
  }

  private async _send(
    url: string,
    method: string,
    data: unknown,
    headers = new HttpHeaders(),
    responseType?: ResponseType,
    contentType?: ContentType,
  ) {
    const cut = this._takeCut(url);
    const broken = new HttpErrorResponse({ status: 0, statusText: 'No answer', url });
    if (cut?.when === 'before') throw broken;

    const given = Object.fromEntries(headers.keys().map((name) => [name, headers.get(name) ?? '']));
    const { type, body } =
      data instanceof FormData ? await encodeForm(data) : { type: contentType && 'application/json', body: data as string | null };
    const answer = await fetch(this._address + url, {
      method,
      body: body as BodyInit | null,
      headers: { ...given, ...(type ? { 'content-type': type } : {}), ...(this._cookie ? { cookie: this._cookie } : {}) },
    });
    this._cookie = answer.headers.get('set-cookie')?.split(';')[0] ?? this._cookie;
    const text = await answer.text();
    if (cut) throw broken;

    const isJson = answer.headers.get('content-type')?.includes('json') && responseType !== 'text';
    const common = { headers: new HttpHeaders(Object.fromEntries(answer.headers)), status: answer.status, url };
    const content: unknown = isJson && text ? JSON.parse(text) : text;
    if (!answer.ok) throw new HttpErrorResponse({ ...common, error: content });
    return new HttpResponse({ ...common, body: content });
  }

  private _takeCut(url: string): Cut | undefined {
    const { cut } = this;
    if (!cut || !url.includes(cut.path)) return undefined;
    if (cut.skip) {
      cut.skip--;
      return undefined;
    }
    this.cut = undefined;
    return cut;
  }
}

/** The test's browser has a form of its own, which the platform's `fetch` doesn't know. */
async function encodeForm(form: FormData): Promise<{ type: string; body: Buffer }> {
  const boundary = 'a-part-of-the-form';
  const parts: (string | Buffer)[] = [];
  for (const [name, value] of form.entries()) {
    const isFile = value instanceof File;
    parts.push(`--${boundary}\r\nContent-Disposition: form-data; name="${name}"${isFile ? `; filename="${value.name}"` : ''}\r\n\r\n`);
    parts.push(isFile ? Buffer.from(await readFile(value)) : value, '\r\n');
  }
  return {
    type: `multipart/form-data; boundary=${boundary}`,
    body: Buffer.concat([...parts, `--${boundary}--\r\n`].map((part) => Buffer.from(part as string))),
  };
}

function readFile(file: File): Promise<ArrayBuffer> {
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as ArrayBuffer);
    reader.readAsArrayBuffer(file);
  });
}
