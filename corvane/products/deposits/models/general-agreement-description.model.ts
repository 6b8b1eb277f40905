export interface GeneralAgreementDescriptionDto {
  id: number | string;
  /** The text holds now; the bank keeps the former ones too. */
  valid: boolean;
  title?: string;
  text?: string;
}

/** What a general agreement about deposits is, in the bank's words of the day. */
export class GeneralAgreementDescriptionModel {
  readonly Id?: number | string;
  readonly Title: string;
  readonly Text: string;

  constructor(dto?: GeneralAgreementDescriptionDto) {
    this.Id = dto?.id;
    this.Title = dto?.title ?? '';
    this.Text = dto?.text ?? '';
  }
}
