/*
 * Turns the banner models read from the bank into read-only slides, copying only the fields named
 * in the constructor, so anything else on a model stays behind; a null or missing list becomes an
 * empty one.
 */
import { BannerModel } from './banner.model';

/** A slide with an offer. */
export class BannerViewModel {
  readonly Id?: number;
  readonly Title?: string;
  readonly Description?: string;
  readonly Link?: string;
  readonly ImgSrc?: string;
  readonly Size?: string;
  readonly ImgBg?: string;
  readonly Img?: string;

  constructor({ Description, Id, Img, ImgBg, ImgSrc, Link, Size, Title }: BannerModel) {
    Object.assign(this, { Description, Id, Img, ImgBg, ImgSrc, Link, Size, Title });
  }

  static prepareData(list?: BannerModel[] | null): BannerViewModel[] {
    return (list ?? []).map((banner) => new BannerViewModel(banner));
  }
}
