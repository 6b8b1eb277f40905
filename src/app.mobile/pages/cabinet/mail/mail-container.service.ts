import { Injectable } from '@angular/core';

import { MessagesTypes } from 'corvane/mail/mail.enums';

/** Tells the list of letters which box another page wants to be on show. It is told once: after that the user chooses. */
@Injectable()
export class MailContainerService {
  private _box?: MessagesTypes;

  get MessagesType(): MessagesTypes | undefined {
    const box = this._box;
    this._box = undefined;
    return box;
  }

  set MessagesType(box: MessagesTypes) {
    this._box = box;
  }
}
