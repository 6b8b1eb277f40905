import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { receivePushMessages } from './push-messages';

/** With these words the bank marks a message that carries a one-time code. */
const codeMark = 'Никому не сообщайте'; // data

@Injectable({ providedIn: 'root' })
export class PushService {
  /** For each push the one-time code in it, or the empty text. */
  catchCode(): Observable<string> {
    return receivePushMessages().pipe(
      map((message) => {
        const text = message['velmora.body'] || message['body'] || '';
        return (text.includes(codeMark) && /[0-9]+/.exec(text)?.[0]) || '';
      }),
    );
  }
}
