/*
 * Turns an object of named options into a button. What the base class knows goes to its
 * constructor by position, and the route, its parameters, the id and the icon stay here as
 * read-only fields.
 */
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { DocumentSuccessSendIconEnum } from './document-success-send-icon.enum';

export interface DocumentSuccessSendButtonOptions {
  action: string;
  title: string;
  order?: number;
  style?: string;
  disabled?: boolean;
  counter?: number;
  metrikaGoalName?: string;
  route?: string;
  queryParams?: Record<string, unknown>;
  id?: string;
  iconName?: DocumentSuccessSendIconEnum;
}

/** A button of the success screen: an action of the document, or a link to another page. */
export class DocumentSuccessSendButtonViewModel extends ButtonViewModel {
  readonly Route?: string;
  readonly QueryParams: Record<string, unknown>;
  readonly Id?: string;
  readonly IconName?: DocumentSuccessSendIconEnum;

  constructor(options: DocumentSuccessSendButtonOptions) {
    // The order must follow the base constructor's parameters. Only `order` gets a default here,
    // the other optional values are passed on even when undefined.
    super(options.action, options.title, options.order ?? 0, options.style, options.disabled, options.counter, options.metrikaGoalName);
    this.Route = options.route;
    // Falls back to an empty object, so readers need no check for undefined.
    this.QueryParams = options.queryParams ?? {};
    this.Id = options.id;
    this.IconName = options.iconName;
  }
}
