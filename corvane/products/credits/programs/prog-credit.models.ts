/*
 * Wraps the bank's records of credit programmes in models and adds a few programmes whose names
 * are fixed in the app. The first two classes copy their fields unchanged when they are created. A
 * named programme starts with only its alias and gets its picture later through setImage.
 */
import { ProductImagesService } from 'corvane/products/core/product-images.service';
import { CreditProductDto } from 'corvane/products/credits/data/models/credit-product.models';

export interface ProgCreditDto {
  id?: string | number;
  caption?: string;
  description?: string;
  currCode?: string;
  currIsoCode?: string;
  percentValue?: number | string;
  minAmount?: number | string;
  maxAmount?: number | string;
  minDays?: number | string;
  maxDays?: number | string;
  refundAllowed?: boolean | string;
}

/** A programme in the bank's older list. */
export class ProgCreditModel {
  /**
   * The values are copied as they come, without conversion. Amounts, days and the percent may
   * therefore be strings, and so may `RefundAllowed`, where even the string 'false' is truthy.
   */
  Id = this._dto.id;
  Caption = this._dto.caption;
  Description = this._dto.description;
  CurrCode = this._dto.currCode;
  CurrIsoCode = this._dto.currIsoCode;
  PercentValue = this._dto.percentValue;
  MinAmount = this._dto.minAmount;
  MaxAmount = this._dto.maxAmount;
  MinDays = this._dto.minDays;
  MaxDays = this._dto.maxDays;
  /** Early repayment is allowed. */
  RefundAllowed = this._dto.refundAllowed;

  constructor(private readonly _dto: ProgCreditDto) {}
}

/** The bank's record of a programme with a fixed name in the app. */
export class ProgCreditModel2 {
  /**
   * The initialisers need `_dto` to be assigned before they run.
   */
  Caption = this._dto.caption;
  Code = this._dto.code;
  Description = this._dto.description;
  GroupParameters = this._dto.groupParameters;
  Id = this._dto.id;
  OrderNum = this._dto.orderNum;
  ParentId = this._dto.parentId;
  Status = this._dto.status;

  constructor(private readonly _dto: CreditProductDto) {}
}

/** A programme with a fixed name in the app. */
export class NamedCreditProgram {
  Image?: string | null;
  RealModel?: ProgCreditModel2;

  constructor(readonly Alias: string) {}

  setImage(images?: ProductImagesService | null): void {
    // The picture is looked up by alias. Without the service, `Image` becomes undefined, and an
    // earlier picture is dropped.
    this.Image = images?.setSrcCreditProgram(this.Alias);
  }
}

/**
 * These objects are created once and shared by everyone who imports them, so a picture or
 * `RealModel` set on one is seen everywhere.
 */
export const FakeCreditProgs = ['Потребительский', 'Автомобильный', 'Крупный'].map((alias) => new NamedCreditProgram(alias));
