/*
 * Chooses the path of the picture for an account, card, credit or deposit, and for the credit and
 * deposit programmes on offer. `getProductImg` picks a method by the product's class; that method
 * compares a currency, caption or alias and falls back to a default picture for unknown values.
 * Despite their names, the `setSrc` methods change nothing and only return a path or null.
 * Deposits and credits first try a lookup by id, which a subclass can override.
 */
import { Injectable } from '@angular/core';

import { DepositCode } from 'corvane/products/deposits/enums/deposit-code.enum';
import { AccountModel } from './models/account.model';
import { CardModel } from './models/card.model';
import { CreditModel } from './models/credit.model';
import { DepositModel } from './models/deposit.model';
import { ProductBaseModel } from './models/product-base.model';

/**
 * Has no leading slash, so the browser resolves the paths against the base address of the page.
 */
const images = 'Content/images';
const ofAccount = `${images}/products/account`;
const ofCard = `${images}/products/card`;

/**
 * Null means that there is no picture, so callers of `getProductImg` must be ready for it.
 */
type Picture = string | null;

/** The picture of each product. They are drawn by `tools/product-pictures.ts`. */
@Injectable({ providedIn: 'root' })
export class ProductImagesService {
  readonly account_rub = `${ofAccount}/account_rub.png`;
  readonly account_usd = `${ofAccount}/account_usd.png`;
  readonly account_eur = `${ofAccount}/account_eur.png`;
  readonly account_au = `${ofAccount}/account_au.png`;
  readonly account_ag = `${ofAccount}/account_ag.png`;
  readonly account_pt = `${ofAccount}/account_pt.png`;

  readonly visa_classic = `${ofCard}/visaClassic.png`;
  readonly visa_gold = `${ofCard}/visaGold.png`;
  readonly visa_platinum = `${ofCard}/visaPlatinum.png`;
  readonly master_card = `${ofCard}/mastercard.png`;
  readonly mir_card = `${ofCard}/mir_card.png`;
  readonly visa = `${ofCard}/Visa.svg`;
  /**
   * Differs from `master_card` only by the underscore: this is the small sign of the payment
   * system, the other is the large picture of the card.
   */
  readonly mastercard = `${ofCard}/Mastercard.svg`;
  readonly mir_paySystem = `${ofCard}/mir_paySystem.svg`;

  readonly deposit_retirement = `${images}/deposits/retirement.png`;
  readonly deposit_cumulative = `${images}/deposits/cumulative.png`;
  readonly deposit_percent = `${images}/deposits/percent.png`;
  readonly deposit_gold = `${images}/deposits/gold.png`;
  readonly deposit_rub = `${images}/products/deposit_rub.svg`;

  /**
   * Field initialisers run from top to bottom, so the groups must stay below the deposit pictures
   * they copy.
   */
  readonly deposit_product_group1 = this.deposit_rub;
  readonly deposit_product_group2 = this.deposit_cumulative;
  readonly deposit_product_group3 = this.deposit_percent;
  readonly deposit_product_group4 = `${ofAccount}/account_moneybox.png`;
  readonly deposit_product_group5 = this.deposit_gold;

  readonly creditCar = `${images}/credits/car.png`;
  readonly creditPhone = `${images}/credits/iphonex.png`;
  readonly creditMortgage = `${images}/credits/mortgage.png`;
  readonly creditCoat = `${images}/credits/coat_wife.png`;
  readonly credit = `${images}/products/credit.svg`;

  /**
   * Goes by class, not by fields: a plain object that merely looks like an account gets null.
   * Callers with only a currency or a caption can use the methods below directly.
   */
  getProductImg(product: ProductBaseModel): Picture {
    if (product instanceof AccountModel) return this.setSrcAccount(product.Currency);
    if (product instanceof CardModel) return this.setSrcCard(product);
    if (product instanceof CreditModel) return this.setSrcCredit(product);
    return product instanceof DepositModel ? this.setSrcDeposit(product) : null;
  }

  setSrcAccount(currency?: string): Picture {
    // Codes must match exactly. 'A98' gives the `account_au` picture, while roubles, an unknown
    // code and a missing one all share the default.
    switch (currency) {
      case 'USD':
        return this.account_usd;
      case 'EUR':
        return this.account_eur;
      case 'A98':
        return this.account_au;
      case 'A99':
        return this.account_ag;
      case 'A76':
        return this.account_pt;
      default:
        return this.account_rub;
    }
  }

  setSrcCard({ CardTypeCaption }: Pick<CardModel, 'CardTypeCaption'>): Picture {
    return this.setSrcTypeCaptionCard(CardTypeCaption);
  }

  /** The large picture of the card's type, or the sign of its payment system. */
  setSrcTypeCaptionCard(cardTypeCaption?: string, icon = false): Picture {
    // With `icon`, the Visa types share one sign: 'Visa Gold' gives Visa.svg instead of
    // visaGold.png. An unknown or missing caption is also shown as Visa. 'МИР' is matched in
    // Cyrillic only.
    switch (cardTypeCaption) {
      case 'Mastercard':
        return icon ? this.mastercard : this.master_card;
      case 'МИР':
        return icon ? this.mir_paySystem : this.mir_card;
      case 'Visa Gold':
        return icon ? this.visa : this.visa_gold;
      case 'Visa Platinum':
        return icon ? this.visa : this.visa_platinum;
      default:
        return icon ? this.visa : this.visa_classic;
    }
  }

  getCardImageIconSrc({ CardTypeCaption }: Pick<CardModel, 'CardTypeCaption'>): Picture {
    return this.setSrcTypeCaptionCard(CardTypeCaption, true);
  }

  setSrcDeposit({ Id, Alias }: Pick<DepositModel, 'Id' | 'Alias'>): Picture {
    const own = this.setSrcDepositById(Id);
    // Null and undefined both mean that the deposit has no picture of its own, and the alias then
    // decides.
    if (own !== null && own !== undefined) return own;
    // The aliases are compared in lower case as written; 'Пенсионный' with a capital letter would
    // get the default picture.
    switch (Alias) {
      case 'пенсионный':
        return this.deposit_retirement;
      case 'накопительный':
        return this.deposit_cumulative;
      case 'максимальный процент':
        return this.deposit_percent;
      case 'золотой':
        return this.deposit_gold;
      default:
        return this.deposit_rub;
    }
  }

  /** For a bank that sets pictures aside for some deposits; this one doesn't. */
  setSrcDepositById(_id: string): Picture | undefined {
    // An override that returns a path takes precedence over the alias.
    return null;
  }

  setSrcDepositProgramCorporate(code?: string): Picture {
    // Programmes are told apart by code and go through the group fields, so a group's picture can
    // be changed without touching that of existing deposits. `Replenishable` leads to group 2 and
    // so to cumulative.png; a missing code leads to group 1.
    switch (code) {
      case DepositCode.Replenishable:
        return this.deposit_product_group2;
      case DepositCode.EarlyTermination:
        return this.deposit_product_group3;
      case DepositCode.ManagedBalance:
        return this.deposit_product_group4;
      case DepositCode.EarlyTerminationExtended:
        return this.deposit_product_group5;
      default:
        return this.deposit_product_group1;
    }
  }

  setSrcCredit({ Id, Alias }: Pick<CreditModel, 'Id' | 'Alias'>): Picture {
    // Same order as in `setSrcDeposit`: a picture set by id wins over the alias.
    const own = this.setSrcCreditById(Id);
    if (own !== null && own !== undefined) return own;
    // Spelling and case count here too: 'iPhone X' with a small first letter would get credit.svg.
    switch (Alias) {
      case 'Машина':
        return this.creditCar;
      case 'IPhone X':
        return this.creditPhone;
      case 'Ипотека':
        return this.creditMortgage;
      case 'Жене на шубу':
        return this.creditCoat;
      default:
        return this.credit;
    }
  }

  /** See `setSrcDepositById`. */
  setSrcCreditById(_id: string): Picture | undefined {
    return null;
  }

  setSrcCreditProgram(alias?: string): Picture {
    // Programmes have other names than the credits in `setSrcCredit` but share their pictures:
    // 'Автомобильный' gives the same car as 'Машина'. The default differs, though: here it is
    // `creditCoat`, not the general `credit` picture.
    switch (alias) {
      case 'Потребительский':
        return this.creditPhone;
      case 'Автомобильный':
        return this.creditCar;
      case 'Крупный':
        return this.creditMortgage;
      default:
        return this.creditCoat;
    }
  }
}
