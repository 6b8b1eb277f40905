/*
 * Turns the server's credit catalogue records, with their camel-case names, into objects with
 * capitalised names for the rest of the program. The shared constructor copies the fields that
 * groups and products have in common, and each subclass then adds its own after `super`.
 * `ParentId` links a product to its group. Values are copied as sent, apart from the image paths
 * that pass through `onServer` and the favourite flag.
 */
import { EndPoints } from 'corvane/app/app.end-points';
import { isSet } from 'corvane/core/utils/flag.utils';

interface CatalogueDto {
  id?: string | number;
  code?: string;
  caption?: string;
  description?: string;
  orderNum?: number | string;
  status?: string;
  image?: string;
  hoverimage?: string;
}

/** A group of credit products. */
export type CreditTypeDto = CatalogueDto;

export interface CreditProductDto extends CatalogueDto {
  /** The id of the group. */
  parentId?: string | number;
  productUrl?: string;
  imageUrl?: string;
  hoverImageUrl?: string;
  mobileImageUrl?: string;
  groupParameters?: unknown;
  productInfos?: unknown;
  favourites?: boolean | string;
}

class CatalogueEntry {
  Id?: string | number;
  Code?: string;
  Caption?: string;
  Description?: string;
  OrderNum?: number | string;
  Status?: string;
  Image?: string;

  constructor(dto: CatalogueDto) {
    this.Id = dto.id;
    this.Code = dto.code;
    this.Caption = dto.caption;
    this.Description = dto.description;
    this.OrderNum = dto.orderNum;
    this.Status = dto.status;
    this.Image = onServer(dto.image);
  }
}

export class CreditTypeModel extends CatalogueEntry {
  HoverImage?: string;

  constructor(dto: CreditTypeDto) {
    super(dto);
    this.HoverImage = onServer(dto.hoverimage);
  }
}

export class CreditProductModel extends CatalogueEntry {
  ParentId?: string | number;
  ProductUrl?: string;
  ImageUrl?: string;
  HoverImage?: string;
  HoverImageUrl?: string;
  MobileImageUrl?: string;
  GroupParameters?: unknown;
  ProductInfos?: unknown;
  Favourites: boolean;

  constructor(dto: CreditProductDto) {
    super(dto);
    this.ParentId = dto.parentId;
    this.ProductUrl = dto.productUrl;
    this.ImageUrl = dto.imageUrl;
    this.HoverImage = dto.hoverimage;
    this.HoverImageUrl = dto.hoverImageUrl;
    this.MobileImageUrl = dto.mobileImageUrl;
    this.GroupParameters = dto.groupParameters;
    this.ProductInfos = dto.productInfos;
    // The server may send a boolean or a string here. `isSet` reduces both to the one boolean that
    // the field's type promises.
    this.Favourites = isSet(dto.favourites);
  }
}

/**
 * A missing or empty path is returned unchanged, so no address is made for an absent image. One
 * closing slash is cut from the base path because the path should bring its own: '/api/' and
 * '/img/a.png' give '/api/img/a.png'.
 */
function onServer(path?: string): string | undefined {
  return path && EndPoints.BasePath.replace(/\/$/, '') + path;
}
