/*
 * Simulates a chat in memory and puts it on the window as webimsdk. Calls of the plugin add to one
 * array of messages, while events go through a map of listeners by event name. Sending stores the
 * visitor's message, hands it back through the callback and then starts timers that confirm it,
 * show typing and reply. init should come before sending, as it sets the sender's name.
 */
import type { ChatMessage, WebimPlugin } from 'corvane/chat/webim-plugin';

/**
 * Replaces the chat vendor's plugin in a developer's browser and in the journeys: an operator reads the messages and answers. The function
 * is run inside the page, so it can't use anything else from this file.
 */
export function playWebim(): void {
  const page = window as unknown as { webimsdk?: WebimPlugin };
  // A second call leaves the existing plugin in place, with its messages and listeners.
  if (page.webimsdk) return;

  const operator = { id: 'operator-1' };
  const listeners: Record<string, ((value: never) => void)[]> = {};
  // Listeners are looked up when the event fires, so one added after a message was sent still gets
  // the reply. An event without listeners is dropped.
  const tell = (event: string, value: unknown) => (listeners[event] ?? []).forEach((listener) => listener(value as never));
  const listen =
    (event: string) =>
    (listener: (value: never) => void): void =>
      void (listeners[event] ??= []).push(listener);
  let visitor = '';
  // Only setChatRead changes this; the operator's replies don't raise it.
  let unread = 1;
  let lastId = 0;
  const messages: ChatMessage[] = [];
  const add = (message: Partial<ChatMessage>): ChatMessage => {
    // The message is spread last, so its own fields win, as with the timestamp of the first
    // message below.
    const added = { id: String(++lastId), timestamp: Date.now(), ...message };
    messages.push(added);
    return added;
  };
  const say = (text: string) => add({ text, sender: 'Мария', operator });
  // The confirmation comes after 300 ms, typing from 400 ms, and the reply at 1200 ms. The reply
  // enters the history only then.
  const answer = (message: ChatMessage): void => {
    setTimeout(() => tell('onConfirm', JSON.stringify({ ...message, isReadByOperator: true })), 300);
    setTimeout(() => tell('onTyping', true), 400);
    setTimeout(() => {
      tell('onTyping', false);
      // Matches the word anywhere and in any case. Such a message gets the closing phrase and then
      // the rating question; one without text counts as empty and gets the usual reply.
      const isGoodbye = /спасибо/i.test(message.text ?? '');
      tell('onMessage', say(isGoodbye ? 'Рады помочь!' : 'Уже смотрю. Тарифы есть на https://velmora.example/tariffs'));
      if (isGoodbye) tell('onNextQuestion', { type: 'stars' });
    }, 1200);
  };
  const send = (message: Partial<ChatMessage>, done: (sent: string) => void): void => {
    const sent = add({ sender: visitor, ...message });
    // The plugin returns its answers as text.
    done(JSON.stringify(sent));
    answer(sent);
  };
  // 90,000,000 ms are 25 hours, so this message falls on an earlier day than the greeting after
  // it.
  add({ text: 'Вы в чате банка', timestamp: Date.now() - 90_000_000 });
  say('Здравствуйте! Чем помочь?');

  const plugin: WebimPlugin = {
    init: ({ visitorFields }, done, fail) => {
      if (!visitorFields.hash) return fail('Посетитель не подписан');
      visitor = visitorFields.fields.display_name ?? '';
      done(undefined);
    },
    close: (done) => {
      // The keys are deleted in place because the closures above hold this object. Timers still
      // running then find no listener, and the messages stay.
      for (const event of Object.keys(listeners)) delete listeners[event];
      done(undefined);
    },
    getMessagesHistory: (limit, offset, done) => done(JSON.stringify(messages.slice(offset, offset + limit))),
    sendMessage: (text, done) => send({ text }, done),
    replyMessage: (text, quote, done) => send({ text, quote }, done),
    // The file name is what follows the last '#': 'blob:1#a%20b.pdf' gives 'a b.pdf'. Without a
    // '#' the whole path becomes the text.
    sendFile: (path, done) => send({ text: decodeURIComponent(path.split('#').at(-1) ?? ''), url: path }, done),
    typingMessage: (_text, done) => done(undefined),
    setChatRead: (done) => {
      unread = 0;
      done(undefined);
    },
    getUnreadMessages: (done) => done(unread),
    rateOperator: (_id, rating, done) => {
      add({ text: `Оценка: ${rating}` });
      done(undefined);
    },
    sendSurveyAnswer: (rating, done) => {
      add({ text: `Оценка: ${rating}` });
      done(undefined);
    },
    requestDialog: (done) => done(undefined),
    onMessage: listen('onMessage'),
    onFile: listen('onFile'),
    onConfirm: listen('onConfirm'),
    onTyping: listen('onTyping'),
    onUnreadMessages: listen('onUnreadMessages'),
    onDialog: listen('onDialog'),
    onNextQuestion: listen('onNextQuestion'),
  };
  page.webimsdk = plugin;
}
