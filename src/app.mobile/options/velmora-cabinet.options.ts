import type { CabinetOptions } from './initialize-cabinet-options';
import { velmoraProductOptions } from './velmora-products.options';

export const velmoraCabinetOptions: CabinetOptions = {
  businessSecurity: { enableCheckContragent: true },
  paymentOrderForm: { ownBiks: ['044525998', '044030998', '049205998'] },
  products: velmoraProductOptions,
};
