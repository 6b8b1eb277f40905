import { EndPoints } from 'corvane/app/app.end-points';

interface DescribedDto {
  code?: string;
  description?: string;
  imageData?: string;
}

export interface CardBinInfoDto {
  bin?: string;
  bankBik?: string;
  bankName?: string;
  imageData?: string;
  imageUrl?: string;
  hoverimageData?: string;
  hoverimageUrl?: string;
  owner?: string;
  /** The code of the card category. It tells business cards from personal ones. */
  productCode?: string;
  color?: string;
  cardType?: DescribedDto & { caption?: string };
  intPaySystem?: DescribedDto & { name?: string; hoverimageData?: string };
}

/** The bank, the kind and the payment system of a card, found by the first digits of its number. */
export class CardBinInfoModel {
  Bin?: string;
  BankBik?: string;
  BankName?: string;
  ImageData?: string;
  ImageUrl?: string;
  HoverimageData?: string;
  HoverimageUrl?: string;
  Owner?: string;
  ProductCode?: string;
  Color?: string;
  CardCode?: string;
  CardCaption?: string;
  CardDescription?: string;
  CardImageData?: string;
  PaySystemCode?: string;
  PaySystemName?: string;
  PaySystemDescription?: string;
  PaySystemImageData?: string;
  PaySystemHoverimageData?: string;

  constructor(dto?: CardBinInfoDto | null) {
    if (!dto) return;
    this.Bin = dto.bin;
    this.BankBik = dto.bankBik;
    this.BankName = dto.bankName;
    this.ImageData = fromBase(dto.imageData);
    this.ImageUrl = fromBase(dto.imageUrl);
    this.HoverimageData = fromBase(dto.hoverimageData);
    this.HoverimageUrl = fromBase(dto.hoverimageUrl);
    this.Owner = dto.owner;
    this.ProductCode = dto.productCode;
    this.Color = dto.color;
    const { cardType, intPaySystem } = dto;
    if (cardType) {
      this.CardCode = cardType.code;
      this.CardCaption = cardType.caption;
      this.CardDescription = cardType.description;
      this.CardImageData = fromBase(cardType.imageData);
    }
    if (intPaySystem) {
      this.PaySystemCode = intPaySystem.code;
      this.PaySystemName = intPaySystem.name;
      this.PaySystemDescription = intPaySystem.description;
      this.PaySystemImageData = fromBase(intPaySystem.imageData);
      this.PaySystemHoverimageData = fromBase(intPaySystem.hoverimageData);
    }
  }
}

/** The server sends the paths of pictures relative to the application's base path. A missing path stays undefined. */
function fromBase(path?: string): string | undefined {
  return path && EndPoints.BasePath + path;
}
