/*
 * Maps a programme one to one to the fields for display, with the rate as a number and the longest
 * term and largest amount as its single values.
 */
import { PercentPaymentType } from '../enums/percent-payment-type.enum';
import { DepositProgramDto } from './deposit-program.dto';

/** A deposit programme with its picture. */
export class DepositProgramCorporateModel {
  readonly Id: number | string;
  readonly Code: string;
  readonly Caption: string;
  readonly Currency: string;
  /** In days. */
  readonly Term: number;
  readonly Amount: number;
  readonly Rate: number;
  readonly PercentPaymentTypes: PercentPaymentType[];
  /**
   * The constructor leaves it unset, so the picture has to be assigned afterwards.
   */
  ImageSrc?: string | null;

  constructor(program: DepositProgramDto) {
    this.Id = program.id;
    this.Code = program.code;
    this.Caption = program.caption;
    this.Currency = program.currIsoCode;
    this.Term = program.maxTerm;
    this.Amount = program.maxAmountParam;
    this.Rate = Number(program.percentValue);
    // The array is shared with the programme, so changing its contents would affect both.
    this.PercentPaymentTypes = program.percentPaymentTypes;
  }

  static prepareDataPersonal(programs: DepositProgramDto[]): DepositProgramCorporateModel[] {
    return programs.map((program) => new DepositProgramCorporateModel(program));
  }
}
