import { MailModuleOptions, MessageAction } from './mail.options';

/** A button for an action on a letter. */
export class CaptionActionViewModel {
  readonly Title?: string;
  readonly Order?: number;
  readonly Enabled: boolean;

  constructor(
    readonly Value: string,
    { enabled = true, order, title }: Partial<MessageAction> = {},
  ) {
    this.Title = title;
    this.Order = order;
    this.Enabled = enabled;
  }

  /** The actions that the bank offers, in its order. */
  static prepareData(actions: string[] = []): CaptionActionViewModel[] {
    const { MessageActions } = MailModuleOptions.Instance.MailOptions;
    return actions
      .flatMap((name) => (MessageActions[name] ? new CaptionActionViewModel(name, MessageActions[name]) : []))
      .filter(({ Enabled }) => Enabled)
      .sort((one, other) => (other.Order ?? 0) - (one.Order ?? 0));
  }
}
