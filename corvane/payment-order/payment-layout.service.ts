import { Injectable } from '@angular/core';

/** The frames that hold several forms of payments. */
export enum PaymentLayoutMainTabs {
  RUB_PLATPOR = 'rub_platpor',
}

/** What stands in such a frame beside its payments. */
export enum PaymentlayoutsAdditionalTabs {
  PLATPOR_REGULAR = 'platpor_regular',
}

export interface PaymentLayoutConfig {
  mainTab: PaymentLayoutMainTabs;
  additonalTab?: PaymentlayoutsAdditionalTabs;
}

/** A form tells the frame around it what it is: the frame is there before the form. */
@Injectable({ providedIn: 'root' })
export class PaymentLayoutService {
  config: PaymentLayoutConfig = { mainTab: PaymentLayoutMainTabs.RUB_PLATPOR };

  setPaymentlayoutConfig(config: PaymentLayoutConfig): void {
    this.config = config;
  }
}
