import { Injectable, NgZone } from '@angular/core';
import {
  BehaviorSubject,
  defer,
  EMPTY,
  map,
  Observable,
  ReplaySubject,
  share,
  Subject,
  switchMap,
  takeUntil,
  tap,
  throwError,
  timeout,
} from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { isSet } from 'corvane/core/utils/flag.utils';
import { ChatParametersDto, getChatParametersPath } from './chat-parameters';
import { ChatMessage, ChatQuestion, findWebimPlugin, WebimInitParams, WebimPlugin, Written } from './webim-plugin';
import { WebimVisitorModel } from './webim-visitor.model';

/** How long the plugin is given to answer. */
const longestWait = 30_000;
/** A file of some megabytes on a slow line. */
const longestUpload = 300_000;
const fail = () => ErrorModel.create('Чат не отвечает. Попробуйте ещё раз');

type Operation<TArgs extends unknown[], T> = (...args: [...TArgs, (value: T) => void, (failure: unknown) => void]) => void;

/** The chat with the bank's employees. The vendor's plugin keeps it; this service holds its state while the user is signed in. */
@Injectable({ providedIn: 'root' })
export class WebimService {
  readonly history$ = new BehaviorSubject<ChatMessage[]>([]);
  /** `null` when there are none. */
  readonly unreadMessages$ = new BehaviorSubject<number | null>(null);
  readonly operatorTyping$ = new BehaviorSubject(false);
  /** The operator has ended the conversation. */
  readonly isClosed$ = new BehaviorSubject(false);
  /** The operator's last question, until the user has answered it or closed it. */
  readonly question$ = new BehaviorSubject<ChatQuestion | undefined>(undefined);

  visitor?: WebimVisitorModel;

  /** The chat that is open or being opened, shared by all callers. */
  private _session?: Observable<WebimPlugin>;
  /** Emits at the log-out, so that a chat that is still being opened isn't used. */
  private readonly _ended = new Subject<void>();
  /** The chat page is open. */
  private _isUsed = false;

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _zone: NgZone,
    events: GlobalEventService,
  ) {
    // The next user of the phone must not read this one's conversation.
    events.onUnauthorize().subscribe(() => this.closeWebim());
  }

  get visitorName(): string {
    return this.visitor?.fields.display_name ?? '';
  }

  /** For the chat's page: opens the chat and reads the history. */
  initWebimAndLoadMessages(): Observable<ChatMessage[]> {
    this._isUsed = true;
    const { limitHistoryMessages = 100, offsetHistoryMessages = 0 } = AppOptions.Instance.Webim ?? {};
    return this._call((plugin) => plugin.getMessagesHistory, limitHistoryMessages, offsetHistoryMessages).pipe(
      map((messages) => read(messages)),
      tap((messages) => {
        const known = new Set(this.history$.value.filter(({ isRead }) => isRead).map(({ id }) => id));
        // Messages in the history have all reached the service.
        this.history$.next(
          messages.map((message) => ({ ...message, isReceived: true, isRead: message.isReadByOperator || known.has(message.id) })),
        );
        this.setChatRead();
      }),
    );
  }

  /** The page calls this when the user leaves it; the chat stays open and reports new messages. */
  leave(): void {
    this._isUsed = false;
  }

  /** The number of unread messages. The chat is closed again after counting, unless its page has opened meanwhile. */
  initWebimAndGetCounter(): Observable<number> {
    if (this._session || !findWebimPlugin()) return EMPTY;
    return this._call((plugin) => plugin.getUnreadMessages).pipe(
      map(Number),
      tap((count) => {
        this.unreadMessages$.next(count || null);
        if (!this._isUsed) this._end();
      }),
    );
  }

  sendMessage(text: string, replied?: ChatMessage | null): Observable<ChatMessage> {
    const sent = replied
      ? this._call((plugin) => plugin.replyMessage, text, replied).pipe(map((answer) => ({ ...read(answer), quote: replied })))
      : this._call((plugin) => plugin.sendMessage, text).pipe(map((answer) => read(answer)));
    return sent.pipe(tap((message) => this.addToMessages(message)));
  }

  sendFile(path: string): Observable<ChatMessage> {
    return this._call((plugin) => plugin.sendFile, path).pipe(
      map((answer) => read(answer)),
      tap((message) => this.addToMessages(message)),
    );
  }

  typingMessage(text: string): void {
    this._tell(this._call((plugin) => plugin.typingMessage, text));
  }

  setChatRead(): void {
    this.unreadMessages$.next(null);
    this._tell(this._call((plugin) => plugin.setChatRead));
  }

  rateOperator(id: string, rating: number): Observable<unknown> {
    return this._call((plugin) => plugin.rateOperator, id, rating);
  }

  sendSurveyAnswer(answer: string): Observable<unknown> {
    return this._call((plugin) => plugin.sendSurveyAnswer, answer);
  }

  /** Asks for an employee of the bank. */
  requestDialog(): Observable<unknown> {
    return this._call((plugin) => plugin.requestDialog).pipe(map((answer) => read(answer)));
  }

  /** A browser has no chat. */
  get isAvailable(): boolean {
    return Boolean(findWebimPlugin());
  }

  closeWebim(): void {
    if (this._session) this._end();
    this._isUsed = false;
    this.visitor = undefined;
    this.history$.next([]);
    this.unreadMessages$.next(null);
    this.operatorTyping$.next(false);
    this.isClosed$.next(false);
    this.question$.next(undefined);
  }

  /** The parameters of the chat's visitor, in the vendor's form. */
  getInitParams(): Observable<WebimInitParams> {
    return this._request.get(getChatParametersPath()).pipe(
      map((response) => {
        const parameters = readAnswer<ChatParametersDto>(response);
        this.visitor = new WebimVisitorModel(parameters);
        return { accountName: parameters.chatUrl, location: AppOptions.Instance.Webim?.location, visitorFields: this.visitor };
      }),
    );
  }

  /** Opens the chat, unless it is open already. */
  initWebim(): Observable<WebimPlugin> {
    return (this._session ??= defer(() => {
      const plugin = findWebimPlugin();
      if (!plugin) return throwError(() => ErrorModel.create('Чат доступен в приложении на телефоне'));
      return this.getInitParams().pipe(
        switchMap((params) => this._run(plugin, plugin.init, params)),
        tap(() => this._listen(plugin)),
        map(() => plugin),
      );
    }).pipe(
      takeUntil(this._ended),
      // After a failure the next caller opens the chat anew.
      tap({ error: () => (this._session = undefined) }),
      share({ connector: () => new ReplaySubject(1), resetOnComplete: false, resetOnRefCountZero: false }),
    ));
  }

  /** A message that is already in the history is updated in its place. */
  addToMessages(message: ChatMessage): void {
    const history = this.history$.value;
    const index = history.findIndex(({ id }) => id === message.id);
    this.history$.next(index < 0 ? [...history, message] : history.with(index, { ...history[index], ...message }));
  }

  /** When the operator has read a message, they have read all earlier ones, too. */
  updateMessage(message: ChatMessage): void {
    this.addToMessages({ ...message, isReceived: true, isRead: message.isReadByOperator });
    if (!message.isReadByOperator) return;
    const last = this.history$.value.findIndex(({ id }) => id === message.id);
    this.history$.next(this.history$.value.map((known, index) => (index <= last ? { ...known, isReceived: true, isRead: true } : known)));
  }

  private _end(): void {
    this._session = undefined;
    this._ended.next();
    findWebimPlugin()?.close(
      () => undefined,
      () => undefined,
    );
  }

  /** Registers each callback once for a session. They run in Angular's zone, which the plugin doesn't know. */
  private _listen(plugin: WebimPlugin): void {
    const session = this._session;
    const on = <T>(register: (tell: (value: T) => void, fail: () => void) => void, react: (value: T) => void) =>
      register.call(
        plugin,
        (value) => session === this._session && this._zone.run(() => react(value)),
        () => undefined,
      );
    const take = (message: Written<ChatMessage>) => {
      this.addToMessages(read(message));
      if (this._isUsed) this.setChatRead();
    };
    on(plugin.onMessage, take);
    on(plugin.onFile, take);
    on(plugin.onConfirm, (message: Written<ChatMessage>) => this.updateMessage(read(message)));
    on(plugin.onTyping, (isTyping: boolean | string) => this.operatorTyping$.next(isSet(isTyping)));
    on(plugin.onUnreadMessages, (count: number | string) => !this._isUsed && this.unreadMessages$.next(Number(count) || null));
    on(plugin.onDialog, (dialog: Written<{ chatState?: string }>) => this.isClosed$.next(read(dialog).chatState === 'closedByOperator'));
    on(plugin.onNextQuestion, (question: Written<ChatQuestion>) => this.question$.next(read(question)));
  }

  private _call<TArgs extends unknown[], T>(choose: (plugin: WebimPlugin) => Operation<TArgs, T>, ...args: TArgs): Observable<T> {
    return defer(() => this.initWebim()).pipe(switchMap((plugin) => this._run(plugin, choose(plugin), ...args)));
  }

  /** The plugin may stay silent for ever. */
  private _run<TArgs extends unknown[], T>(plugin: WebimPlugin, operation: Operation<TArgs, T>, ...args: TArgs): Observable<T> {
    const first = (operation as unknown) === plugin.sendFile ? longestUpload : longestWait;
    return new Observable<T>((subscriber) => {
      const done = (value: T) =>
        this._zone.run(() => {
          subscriber.next(value);
          subscriber.complete();
        });
      operation.call(plugin, ...args, done, (failure: unknown) => this._zone.run(() => subscriber.error(ErrorModel.safeCast(failure))));
    }).pipe(timeout({ first, with: () => throwError(fail) }));
  }

  /** For messages whose failure doesn't matter. */
  private _tell(message: Observable<unknown>): void {
    message.subscribe({ error: () => undefined });
  }
}

function read<T>(value: Written<T>): T {
  return typeof value === 'string' ? (JSON.parse(value) as T) : value;
}
