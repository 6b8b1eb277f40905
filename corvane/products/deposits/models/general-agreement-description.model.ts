export interface GeneralAgreementDescriptionDto {
  id: number | string;
  /** True for the present text. The list also contains former ones. */
  valid: boolean;
  title?: string;
  text?: string;
}

/** The bank's present explanation of general agreements about deposits. */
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
