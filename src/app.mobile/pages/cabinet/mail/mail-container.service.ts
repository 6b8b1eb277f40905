import { Injectable } from '@angular/core';

import { MessagesTypes } from 'corvane/mail/mail.enums';

/**
 * Tells the list of letters which box to open when the user comes from another page. It is used once; after that the user's choice counts.
 */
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
