import { Directive } from '@angular/core';
import { Subject } from 'rxjs';

/** The base of all modal contents. */
@Directive()
export class ModalBaseComponent {
  /** The content asks to be closed. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each content sends results of its own
  readonly cancel = new Subject<any>();
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  readonly submit = new Subject<any>();

  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  initialize(..._params: any[]): any {
    throw new Error('Not implemented');
  }
}
