import { Observer, Observable } from 'rxjs';

import { MessageTypeEnum } from './message-type.enum';

/** The button of a notification and where it leads. */
export interface MessageButton {
  title?: string;
  route?: string;
  /** A route of the app rather than an outside address. */
  linkIsLocal?: boolean;
  queryParams?: Record<string, unknown>;
}

/** What the modal service sets and listens to in a component that shows toasts or notifications. */
export interface MessageLayer {
  title: string;
  message: string;
  css: string;
  type: string;
  messageType?: MessageTypeEnum;
  messageId?: number;
  isHideCloseBtn?: boolean;
  link?: string | null;
  customButton?: MessageButton | null;
  position?: string;
  /** Emits the id of the message that has closed. */
  close: Observable<number | undefined> & Pick<Observer<number | undefined>, 'next'>;
  closeLayer?(messageId?: number, byTimer?: boolean): void;
}
