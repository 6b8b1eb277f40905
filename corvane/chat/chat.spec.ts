/*
 * Checks how chat texts are split and quoted, and how WebimService keeps its session and state,
 * against a fake plugin put on the global object. The fake records the name of each method called,
 * answers requests at once, and stores the event callbacks in `tell`, through which a test then
 * speaks as the plugin. `answer` supplies the visitor's parameters and `signedOut` plays the
 * log-out.
 */
import { NgZone } from '@angular/core';
import { firstValueFrom, of, Subject, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ChatParametersDto } from './chat-parameters';
import { getQuoteText, splitWords } from './chat-text';
import { ChatMessage, WebimPlugin } from './webim-plugin';
import { WebimService } from './webim.service';

// The scheme must be in small letters, and a comma at the end doesn't matter. The last host is
// long and has no dot: the pattern has to fail on it quickly, without trying every way to divide
// it.
it.each([
  ['https://bank.ru,', true],
  ['http://www.банк.рф/тарифы', true],
  ['HTTPS://bank.ru', false],
  ['bank.ru', false],
  ['https://bank', false],
  [`https://${'corporate-documents-'.repeat(20)}portal/invoice`, false],
])('%s is a link: %s', (word, isUrl) =>
  expect(splitWords(`см. ${word}`)).toEqual([
    { text: 'см.', isUrl: false },
    { text: word, isUrl },
  ]),
);

// '{}' and 'null' are valid JSON without a file name, so they get the general word; a text that
// isn't JSON is shown as it is.
it.each([
  ['{"filename":"Счёт.pdf"}', 'Счёт.pdf'],
  ['{}', 'Вложение'],
  ['null', 'Вложение'],
  ['Здравствуйте', 'Здравствуйте'],
])('quotes %s', (text, shown) => expect(getQuoteText(text)).toBe(shown));

describe('WebimService', () => {
  const parameters: ChatParametersDto = { chatUrl: 'bank', expires: '1', hash: 'h', clientsInfo: { id: '1', displayName: 'Анна' } };
  const [hello, question]: ChatMessage[] = [
    { id: '1', timestamp: 1, text: 'Здравствуйте', sender: 'Мария', operator: {} },
    { id: '2', timestamp: 2, text: 'Вопрос', sender: 'Анна' },
  ];
  let calls: string[];
  let tell: Record<string, (value: unknown) => void>;
  let signedOut: Subject<void>;
  let answer: () => ReturnType<AuthorizedRequestService['get']>;
  let chat: WebimService;
  // `beforeEach` doesn't reset it, so a test that sets it has to put it back.
  let isSilent = false;

  beforeEach(() => {
    calls = [];
    tell = {};
    signedOut = new Subject();
    answer = () => of({ Data: parameters });
    const history = JSON.stringify([hello, question]);
    const answers: Record<string, unknown> = { getMessagesHistory: history, getUnreadMessages: 3 };
    // Whatever method is asked for exists, so the fake needs no list of them.
    const webimsdk = new Proxy({} as WebimPlugin, {
      get:
        (_, name: string) =>
        (...args: ((value: unknown) => void)[]) => {
          calls.push(name);
          // Registrations are told by their name. The other methods end with `done` and `fail`, so
          // the last argument but one is the callback for success.
          if (name.startsWith('on')) tell[name] = args[0];
          else if (!isSilent) args.at(-2)!(answers[name]);
        },
    });
    vi.stubGlobal('webimsdk', webimsdk);
    const zone = { run: (work: () => unknown) => work() } as NgZone;
    const events = { onUnauthorize: () => signedOut } as Partial<GlobalEventService> as GlobalEventService;
    chat = new WebimService({ get: () => answer() } as Partial<AuthorizedRequestService> as AuthorizedRequestService, zone, events);
  });

  afterEach(() => vi.unstubAllGlobals());

  it('opens one session for all callers, hears each event once, and can be opened again after a failure', async () => {
    answer = () => throwError(() => new Error());
    await expect(firstValueFrom(chat.initWebimAndLoadMessages())).rejects.toBeDefined();
    answer = () => of({ Data: parameters });
    await Promise.all([firstValueFrom(chat.initWebimAndLoadMessages()), firstValueFrom(chat.initWebimAndLoadMessages())]);
    const count = (name: string) => calls.filter((call) => call === name).length;
    // The failed attempt got no parameters and so never reached `init`. The two later callers
    // share one session with one registration, yet each reads the history for itself.
    expect([count('init'), count('onMessage'), count('getMessagesHistory')]).toEqual([1, 1, 2]);
  });

  it('gives up on a plugin that never answers, and can be opened again', async () => {
    vi.useFakeTimers();
    isSilent = true;
    // The expectation is attached before the clock moves, so the rejection finds a handler when it
    // comes.
    const opening = expect(firstValueFrom(chat.initWebimAndLoadMessages())).rejects.toBeDefined();
    // Longer than the 30 seconds that the service gives `init` to answer.
    await vi.advanceTimersByTimeAsync(60_000);
    await opening;
    vi.useRealTimers();
    isSilent = false;
    expect(await firstValueFrom(chat.initWebimAndLoadMessages())).toHaveLength(2);
  });

  it('opens no chat for a user who has logged out meanwhile', async () => {
    const late = new Subject<{ Data: ChatParametersDto }>();
    answer = () => late as ReturnType<AuthorizedRequestService['get']>;
    // The log-out completes the session without a value, for which `firstValueFrom` would reject
    // if it had no default.
    const opening = firstValueFrom(chat.initWebimAndLoadMessages(), { defaultValue: 'nothing' });
    signedOut.next();
    late.next({ Data: parameters });
    expect([await opening, calls.includes('init'), chat.visitorName]).toEqual(['nothing', false, '']);
  });

  it('updates messages in their places', async () => {
    await firstValueFrom(chat.initWebimAndLoadMessages());
    tell['onMessage']({ id: '3', timestamp: 3, text: 'Ответ', sender: 'Мария', operator: {} });
    tell['onFile']({ id: '3', timestamp: 3, text: 'Ответ', url: 'https://a.ru/1' });
    // Confirming message 2 marks it and the earlier message 1 as read; message 3 comes after it
    // and stays as it was.
    tell['onConfirm'](JSON.stringify({ ...question, isReadByOperator: true }));
    expect(chat.history$.value.map(({ id, isRead, url }) => [id, isRead, url])).toEqual([
      ['1', true, undefined],
      ['2', true, undefined],
      ['3', undefined, 'https://a.ru/1'],
    ]);
    // The history itself doesn't say what has been confirmed since.
    await firstValueFrom(chat.initWebimAndLoadMessages());
    expect(chat.history$.value.map(({ isRead }) => isRead)).toEqual([true, true]);
  });

  it('closes after counting, unless the page has opened it meanwhile, and keeps nothing after the log-out', async () => {
    expect(await firstValueFrom(chat.initWebimAndGetCounter())).toBe(3);
    // The page hasn't been opened, so the counting closes the chat again but leaves the number in
    // place.
    expect([calls.includes('close'), chat.unreadMessages$.value]).toEqual([true, 3]);

    // Forgets the `close` that followed the counting, so that the one found below can only come
    // from the log-out.
    calls = [];
    await firstValueFrom(chat.initWebimAndLoadMessages());
    // A callback of the session that is about to end. The plugin may still call it afterwards, and
    // the service must drop the message, as its session is no longer the current one.
    const late = tell['onMessage'];
    signedOut.next();
    late({ ...hello, id: '4' });
    expect([calls.includes('close'), chat.history$.value, chat.visitorName, chat.unreadMessages$.value]).toEqual([true, [], '', null]);
  });
});
