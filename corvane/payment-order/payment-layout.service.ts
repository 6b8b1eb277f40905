import { Injectable } from '@angular/core';

/** Pages that contain several payment forms. */
export enum PaymentLayoutMainTabs {
  RUB_PLATPOR = 'rub_platpor',
}

/** Further tabs of such a page, besides the payments. */
export enum PaymentlayoutsAdditionalTabs {
  PLATPOR_REGULAR = 'platpor_regular',
}

export interface PaymentLayoutConfig {
  mainTab: PaymentLayoutMainTabs;
  additonalTab?: PaymentlayoutsAdditionalTabs;
}

/** Lets a form tell the surrounding page which tab it is, as the page exists before the form. */
@Injectable({ providedIn: 'root' })
export class PaymentLayoutService {
  config: PaymentLayoutConfig = { mainTab: PaymentLayoutMainTabs.RUB_PLATPOR };

  setPaymentlayoutConfig(config: PaymentLayoutConfig): void {
    this.config = config;
  }
}
