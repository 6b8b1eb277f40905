import { flagOr, numberOr } from 'corvane/core/options/option-kinds';
import { MailActions } from './mail.enums';
import { MailEndPoints, MailEndPointsArgs } from './mail.end-points';

/** The button for an action on a letter. Buttons with a larger `order` come first. */
export interface MessageAction {
  title: string;
  order: number;
  /** True by default. */
  enabled?: boolean;
}

type MessageActionsArgs = Partial<Record<string, MessageAction>>;

interface MailOptionsArgs {
  attachmentInBase64?: boolean;
  useDefaultCreate?: boolean;
  overwriteAttachmentForEdit?: boolean;
  useRequestOption?: boolean;
  defaultCountMonths?: number;
  messageActions?: MessageActionsArgs;
}

export class MailOptions {
  /** Attachments are sent as Base64 in JSON instead of as form data. */
  AttachmentInBase64 = false;
  /** Letters are saved like any other document. */
  UseDefaultCreate = false;
  /** When a letter is changed, its stored files stand among the newly chosen ones. */
  OverwriteAttachmentForEdit = false;
  /** The rules for attachments are read from the bank. */
  UseRequestOption = false;
  /** How many months the list of letters shows at first; with 0 it is the last month. */
  DefaultCountMonths = 0;
  /** By action. Actions without an entry get no button. */
  MessageActions: MessageActionsArgs = {
    [MailActions.end]: { title: 'В прочитанные', order: 6 },
    [MailActions.answer]: { title: 'Ответить', order: 5 },
    [MailActions.sign_and_send]: { title: 'Отправить', order: 4 },
    [MailActions.sign_on_client]: { title: 'Подписать', order: 3 },
    [MailActions.delete_sign]: { title: 'Удалить подпись', order: 2 },
    [MailActions.delete]: { title: 'Удалить', order: 1 },
  };

  setOptions(options?: MailOptionsArgs): void {
    if (!options) return;
    this.AttachmentInBase64 = flagOr(this.AttachmentInBase64, options.attachmentInBase64);
    this.UseDefaultCreate = flagOr(this.UseDefaultCreate, options.useDefaultCreate);
    this.OverwriteAttachmentForEdit = flagOr(this.OverwriteAttachmentForEdit, options.overwriteAttachmentForEdit);
    this.UseRequestOption = flagOr(this.UseRequestOption, options.useRequestOption);
    this.DefaultCountMonths = numberOr(this.DefaultCountMonths, options.defaultCountMonths);
    this.MessageActions = { ...this.MessageActions, ...options.messageActions };
  }
}

export interface MailModuleOptionsArgs {
  endpoints?: MailEndPointsArgs;
  mailOptions?: MailOptionsArgs;
}

export class MailModuleOptions {
  static readonly Instance = new MailModuleOptions();

  readonly EndPoints = new MailEndPoints();
  readonly MailOptions = new MailOptions();

  static setOptions(options?: MailModuleOptionsArgs): void {
    MailModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: MailModuleOptionsArgs): void {
    if (!options) return;
    this.EndPoints.setOptions(options.endpoints);
    this.MailOptions.setOptions(options.mailOptions);
  }
}
