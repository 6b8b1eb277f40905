import type { WebimVisitorModel } from './webim-visitor.model';

/** A message of the chat, as the vendor's plugin gives it. */
export interface ChatMessage {
  id: string;
  text?: string;
  /** In milliseconds, sometimes as a text. */
  timestamp: number | string;
  /** The author's name; the chat's own notices have none. */
  sender?: string;
  /** Only in messages of the bank's employees. */
  operator?: { id?: string; avatar?: string };
  /** Only in messages with a file. */
  url?: string;
  /** The message that this one answers. */
  quote?: { text?: string; url?: string };
  isReadByOperator?: boolean;
  /** The message has reached the service. */
  isReceived?: boolean;
  isRead?: boolean;
}

export interface ChatQuestion {
  type?: string;
}

export interface WebimInitParams {
  /** The bank's account with the vendor. */
  accountName: string;
  location?: string;
  visitorFields: WebimVisitorModel;
}

/** The plugin sends some values as JSON texts. */
export type Written<T> = T | string;

type Done<T> = (value: T) => void;
type Fail = Done<unknown>;

/** The vendor's chat, as its native plugin offers it. Methods that begin with "on" call back for every event. */
export interface WebimPlugin {
  init(params: WebimInitParams, done: Done<unknown>, fail: Fail): void;
  close(done: Done<unknown>, fail: Fail): void;
  getMessagesHistory(limit: number, offset: number, done: Done<Written<ChatMessage[]>>, fail: Fail): void;
  sendMessage(text: string, done: Done<Written<ChatMessage>>, fail: Fail): void;
  replyMessage(text: string, message: ChatMessage, done: Done<Written<ChatMessage>>, fail: Fail): void;
  /** Takes the path of a file on the phone. */
  sendFile(path: string, done: Done<Written<ChatMessage>>, fail: Fail): void;
  typingMessage(text: string, done: Done<unknown>, fail: Fail): void;
  setChatRead(done: Done<unknown>, fail: Fail): void;
  getUnreadMessages(done: Done<number | string>, fail: Fail): void;
  rateOperator(id: string, rating: number, done: Done<unknown>, fail: Fail): void;
  sendSurveyAnswer(answer: string, done: Done<unknown>, fail: Fail): void;
  requestDialog(done: Done<unknown>, fail: Fail): void;
  onMessage(tell: Done<Written<ChatMessage>>, fail: Fail): void;
  onFile(tell: Done<Written<ChatMessage>>, fail: Fail): void;
  onConfirm(tell: Done<Written<ChatMessage>>, fail: Fail): void;
  onTyping(tell: Done<boolean | string>, fail: Fail): void;
  onUnreadMessages(tell: Done<number | string>, fail: Fail): void;
  onDialog(tell: Done<Written<{ chatState?: string }>>, fail: Fail): void;
  onNextQuestion(tell: Done<Written<ChatQuestion>>, fail: Fail): void;
}

/** Only the app on a phone has it; a plugin may come later than the page. */
export function findWebimPlugin(): WebimPlugin | undefined {
  return (window as { webimsdk?: WebimPlugin }).webimsdk;
}
