import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { ContragentRequisitesDto } from '../contragent-requisites.model';
import { ContragentRatingDto } from './contragent-rating.dto';
import { ContragentRatingCodes, parseContragentRating, ratingCodeInfo } from './rating-codes';

/** The traffic light of a company. */
export class ContragentRatingModel {
  Code?: ContragentRatingCodes;
  CodeCaption?: string;
  CodeCss?: string;
  Type?: string;
  Inn?: string;
  Kpp?: string;
  Fullname?: string;
  IsError?: boolean;
  Initialized?: boolean;
  /** Whether the company is in the user's own directory; set by the page. */
  IsExist?: boolean;

  constructor(data?: ContragentRatingDto | null) {
    if (data) this.fromDto(data);
    else this.IsError = true;
  }

  /** Never throws: an error is part of the model, beside the data that is known. */
  static handleResponse({ StatusCode, Data }: ResponseModel): ContragentRatingModel {
    const model = new ContragentRatingModel(Data as ContragentRatingDto | null);
    const isRefused = typeof Data === 'object' && Data !== null && ('errorCode' in Data || 'error' in Data);
    if (StatusCode !== 200 || isRefused) model.IsError = true;
    return model;
  }

  createModel(data?: ContragentRatingDto | null): ContragentRatingModel {
    return new ContragentRatingModel(data);
  }

  fromDto({ Rating, Requisites }: ContragentRatingDto): void {
    if (Rating) this.Code = parseContragentRating(String(Rating.Type));
    const level = ratingCodeInfo.find(({ code }) => code === this.Code);
    if (level) {
      this.CodeCaption = level.caption;
      this.CodeCss = level.css;
      this.Type = level.type;
    }
    if (Requisites) {
      this.Inn = Requisites.Inn;
      this.Kpp = Requisites.Kpp;
      this.Fullname = Requisites.Name?.Short;
    }
    this.Initialized = true;
  }

  /** The company as the payee of a payment. */
  toContragentRequisites(): ContragentRequisitesDto {
    const { Inn, Kpp, Fullname } = this;
    return { corrInn: Inn, corrKpp: Kpp, corrFirstname: Fullname, corrLastname: Fullname, corrFullname: Fullname };
  }
}
