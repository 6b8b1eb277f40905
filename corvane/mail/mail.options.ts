import { flagOr, numberOr } from 'corvane/core/options/option-kinds';
import { MailEndPoints, MailEndPointsArgs } from './mail.end-points';

interface MailOptionsArgs {
  attachmentInBase64?: boolean;
  useDefaultCreate?: boolean;
  overwriteAttachmentForEdit?: boolean;
  useRequestOption?: boolean;
  defaultCountMonths?: number;
}

export class MailOptions {
  /** Attachments go as Base64 in JSON, not as a form. */
  AttachmentInBase64 = false;
  /** Letters are saved like any other document. */
  UseDefaultCreate = false;
  /** The files of a letter that is edited are loaded into its form and go up again with it. */
  OverwriteAttachmentForEdit = false;
  /** The bank says what may be attached. */
  UseRequestOption = false;
  /** How many months the list of letters shows at first; all of them unless said. */
  DefaultCountMonths = 0;

  setOptions(options?: MailOptionsArgs): void {
    if (!options) return;
    this.AttachmentInBase64 = flagOr(this.AttachmentInBase64, options.attachmentInBase64);
    this.UseDefaultCreate = flagOr(this.UseDefaultCreate, options.useDefaultCreate);
    this.OverwriteAttachmentForEdit = flagOr(this.OverwriteAttachmentForEdit, options.overwriteAttachmentForEdit);
    this.UseRequestOption = flagOr(this.UseRequestOption, options.useRequestOption);
    this.DefaultCountMonths = numberOr(this.DefaultCountMonths, options.defaultCountMonths);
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
