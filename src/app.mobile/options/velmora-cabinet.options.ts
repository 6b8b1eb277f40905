/*
 * Holds one bank's values for the sections of the cabinet's options; initializeCabinetOptions
 * loads this module on demand and hands the object to applyOptions. The address for the maps is
 * read from a meta element when the module is first evaluated, so the element must be in the page
 * by then, and without it the value is undefined. CabinetOptions is imported as a type only, which
 * leaves no circular import at run time.
 */
import { markerImages } from 'corvane/atm/map/marker-images';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import type { CabinetOptions } from './initialize-cabinet-options';
import { velmoraCardOptions, velmoraProductOptions } from './velmora-products.options';

/**
 * Sections that aren't listed, such as `history` or `signing`, reach their classes as undefined.
 */
export const velmoraCabinetOptions: CabinetOptions = {
  atms: {
    basic: { YandexApiUrl: document.querySelector<HTMLMetaElement>('meta[name="maps"]')?.content },
    images: { marker: { image: { open: markerImages.green, close: markerImages.gray } } },
  },
  banners: { bannerCrm: true },
  businessSecurity: { enableCheckContragent: true },
  cards: velmoraCardOptions,
  cashOrders: { datePickerOptions: { disableWeekends: true } },
  currencyControl: { enableCurrencyControlImport: true },
  currencyPayments: { ownBankSwiftPrefix: 'VLMRRUM', ownBankIntName: 'VELMORA BANK JSC' },
  custom: {
    properties: {
      inviteLinkUrl: 'https://business.velmora.example/invite?code=',
      inviteImageUrl: 'https://business.velmora.example/images/logo.png',
    },
  },
  electronicCheckbook: { useEmployeeInfoAutoComplete: true },
  fasterPayments: { enabled: true },
  fields: { newAccountPage: pageAddresses.newAccount },
  lumerant: { enableFinCheck: true },
  mail: { mailOptions: { useRequestOption: true } },
  paymentOrderForm: { ownBiks: ['044525998', '044030998', '049205998'], usePaymentByOverdraft: true },
  products: velmoraProductOptions,
  salary: { basic: { connectHref: 'https://business.velmora.example/salary-project' } },
  templates: { basic: { onRegularTemplate: true } },
};
