/*
 * Keeps one list of messages in memory and emits it whole: a change hands subscribers a new array,
 * and the number that adding returns is what removal needs.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

export type StoredMessage<T extends object = object> = T & { id: number };

/** The toasts and notifications that are on the screen, newest first. */
@Injectable({ providedIn: 'root' })
export class MessagesStorageService {
  private readonly _messages = new BehaviorSubject<StoredMessage[]>([]);
  private _nextId = 0;

  get messages$(): Observable<StoredMessage[]> {
    return this._messages.asObservable();
  }

  addMessage(notification: object, additionalObj?: object): number {
    const id = this._nextId++;
    // The id stands last, so that an `id` among the message's own fields can't replace it.
    this._messages.next([{ ...notification, ...additionalObj, id }, ...this._messages.value]);
    return id;
  }

  removeMessage(id: number): void {
    this._messages.next(this._messages.value.filter((message) => message.id !== id));
  }
}
