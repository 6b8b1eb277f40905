/*
 * Converts the server's description of a credit programme into the model that the claim forms work
 * with. prepareData is the entry point for a whole answer and creates one model per programme. The
 * constructor turns limits that may be strings into numbers and leaves optional parts unset when
 * the server sends nothing for them.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseNumber, toPercent } from 'corvane/core/utils/number.utils';
import { CreditCreateTypes } from 'corvane/products/credits/enums/credit-create-types.enum';

export interface CreditProgramDto {
  id: string | number;
  code: string;
  caption: string;
  purpose?: string;
  info?: string;
  /** "guarantee" for a bank guarantee. */
  type?: string;
  isExpress?: string;
  minSum?: number | string;
  maxSum?: number | string;
  /** In months. */
  minTerm?: number | string;
  maxTerm?: number | string;
  percent?: number | string;
  percentLabel?: string;
  /** The conditions, one per line. */
  notes?: string;
  rulesLink?: string;
  /** A picture in Base64. */
  imageData?: string;
}

/** A credit or a guarantee that the company can claim. */
export class CreditProgramCorporateModel {
  /** The code of the programme. The server's id is in `OriginalId`. */
  Id: string;
  Code: string;
  OriginalId: string | number;
  Caption: string;
  OriginalCaption: string;
  Description?: string;
  Info?: string;
  Type: CreditCreateTypes;
  readonly Currency = 'RUB';
  MinAmount: number;
  MaxAmount: number;
  MinMonths: number;
  MaxMonths: number;
  Rate?: [label: string, rate: string];
  PercentRate: number;
  Conditions?: string[];
  DetailsUrl?: string;
  /** A CSS value. */
  ImageSrc?: string;

  constructor(dto: CreditProgramDto) {
    // Both names hold the code. Claims need the id, which is kept apart in `OriginalId`.
    this.Id = this.Code = dto.code;
    this.OriginalId = dto.id;
    this.Caption = this.OriginalCaption = dto.caption;
    this.Description = dto.purpose;
    if (dto.info) this.Info = dto.info;
    this.Type = getType(dto);
    this.MinAmount = parseNumber(dto.minSum);
    // createAmount treats 0 as no maximum.
    this.MaxAmount = parseNumber(dto.maxSum);
    this.MinMonths = parseNumber(dto.minTerm);
    this.MaxMonths = parseNumber(dto.maxTerm);
    // Without a percent this is NaN and `Rate` stays undefined, so check `Rate` before showing a
    // rate. A percent of '18.5' gives 18.5 here.
    this.PercentRate = parseFloat(String(dto.percent));
    if (dto.percent) this.Rate = [dto.percentLabel ?? '', toPercent(this.PercentRate)];
    // The text 'a\nb' gives two conditions. Empty notes leave the field undefined, not an empty
    // list.
    if (dto.notes) this.Conditions = dto.notes.split('\n');
    this.DetailsUrl = dto.rulesLink;
    if (dto.imageData) this.ImageSrc = `url(data:image;base64,${dto.imageData})`;
  }

  static prepareData(list?: CreditProgramDto | CreditProgramDto[] | null): CreditProgramCorporateModel[] {
    // The answer can be a single programme, a list or nothing, so it has to become an array before
    // it can be mapped.
    return assertArray(list).map((dto) => new CreditProgramCorporateModel(dto));
  }
}

function getType({ isExpress, type }: CreditProgramDto): CreditCreateTypes {
  // The guarantee is checked first, so a programme with this type stays a guarantee even if
  // `isExpress` is 'true'. For the others only the exact string 'true' means express.
  if (type === CreditCreateTypes.GUARANTEE) return CreditCreateTypes.GUARANTEE;
  return isExpress === 'true' ? CreditCreateTypes.EXPRESS : CreditCreateTypes.CREDIT;
}
