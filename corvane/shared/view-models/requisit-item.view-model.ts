import { RequisitIconTypes } from 'corvane/shared/components/icon/requisit-icon-types';

/** An account or a card in a row of requisites. */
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

/** A row of data that the user confirms. */
export class RequisitItemViewModel {
  constructor(
    public Title: string,
    public Value: RequisitValue,
    public IconType?: RequisitIconTypes,
  ) {}
}
