import { RequisitIconTypes } from 'corvane/shared/components/icon/requisit-icon-types';

/** An account or a card, as a row of requisites shows it. */
export interface RequisitProduct {
  Number: string;
  Alias?: string;
  Info?: string;
}

export interface RequisitAmount {
  Amount: number;
  Currency: string;
}

export type RequisitValue = RequisitProduct | RequisitAmount | string | number | null | undefined;

/** One row of what the user confirms. */
export class RequisitItemViewModel {
  constructor(
    public Title: string,
    public Value: RequisitValue,
    public IconType?: RequisitIconTypes,
  ) {}
}
