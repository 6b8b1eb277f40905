import { markerImages } from 'corvane/atm/map/marker-images';
import type { CabinetOptions } from './initialize-cabinet-options';
import { velmoraProductOptions } from './velmora-products.options';

export const velmoraCabinetOptions: CabinetOptions = {
  atms: {
    basic: { YandexApiUrl: document.querySelector<HTMLMetaElement>('meta[name="maps"]')?.content },
    images: { marker: { image: { open: markerImages.green, close: markerImages.gray } } },
  },
  banners: { bannerCrm: true },
  businessSecurity: { enableCheckContragent: true },
  cashOrders: { datePickerOptions: { disableWeekends: true } },
  custom: { properties: { inviteLinkUrl: 'https://business.velmora.example/invite?code=' } },
  fasterPayments: { enabled: true },
  lumerant: { enableFinCheck: true },
  paymentOrderForm: { ownBiks: ['044525998', '044030998', '049205998'] },
  products: velmoraProductOptions,
};
