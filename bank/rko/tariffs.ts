/*
 * Turns a small table of service packages into priced variants, options and dictionary entries.
 * variantsFor crosses the packages with the payment periods at the rate of the company's zone,
 * findVariant picks one of the results, and optionsOf takes such a variant back to price its extra
 * options. packageDictionary is built once, when the module loads, from the same two tables but
 * without zones. Ids depend on positions in these arrays, so the order of entries matters.
 */
import type { RkoPackageDto } from 'corvane/rko/rko-package.model';
import type { RkoTariffDto } from 'corvane/rko/rko-tariff.model';
import { PackageOption, RkoOptionsTypes } from 'corvane/rko/package-option';
import { packageIds } from 'corvane/rko/limits/package-limit-tables';
import { branchOf } from '../atms/office-directory';
import type { Company } from '../frame/people';

const { OPTION_KASS, OPTION_PFL, OPTION_PLAT } = RkoOptionsTypes;

interface ServicePackage {
  code: string;
  name: string;
  description: string;
  /** In whole roubles, for the first price zone. */
  monthly: number;
  /** The number of free payments to other banks, and the free sum in roubles to persons, per month. */
  payments: number;
  toPersons: number;
  /**
   * Lower and upper bound, sent out as proceedsStart and proceedsEnd. Neighbouring packages share
   * a bound: 500 000 ends one range and starts the next.
   */
  proceeds: [number, number];
  options: RkoOptionsTypes[];
}

/**
 * A package's position goes into packageAbsId and the option ids, so moving an entry changes them.
 * A new package also needs a row under its name in packageIds.
 */
export const servicePackages: ServicePackage[] = [
  {
    code: 'START',
    name: 'Старт',
    description: 'Для тех, кто платит редко: 5 платежей в другие банки',
    monthly: 700,
    payments: 5,
    toPersons: 150_000,
    proceeds: [0, 500_000],
    options: [OPTION_PLAT, OPTION_PFL],
  },
  {
    code: 'BUSINESS',
    name: 'Бизнес',
    description: 'Для растущей компании: 50 платежей в другие банки',
    monthly: 2000,
    payments: 50,
    toPersons: 300_000,
    proceeds: [500_000, 5_000_000],
    options: [OPTION_PLAT, OPTION_PFL, OPTION_KASS],
  },
  {
    code: 'PREMIUM',
    name: 'Премиум',
    description: 'Всё включено: 300 платежей в другие банки',
    monthly: 6000,
    payments: 300,
    toPersons: 1_000_000,
    proceeds: [5_000_000, 100_000_000],
    options: [],
  },
];

/**
 * A period's position picks the id inside packageIds[name], so reordering would hand out different
 * ids. The discount is in percent.
 */
const periods = [
  { months: 1, unit: 'месяц', discount: 0 },
  { months: 3, unit: 'месяца', discount: 10 },
  { months: 12, unit: 'месяцев', discount: 20 },
];

/** The first zone is Moscow; in the second one the prices are lower. */
const zones: Record<string, { number: string; share: number }> = { '0001': { number: '1', share: 1 }, '0002': { number: '2', share: 0.8 } };
/**
 * The branch must be a key of zones, because variantsFor destructures the result at once.
 */
const zoneOf = (company: Company) => zones[branchOf(company)];

export type Variant = RkoTariffDto & { months: number; servicePackage: ServicePackage };

/** The packages for a company: one variant for each period, at the prices of the company's zone. */
export function variantsFor(company: Company): Variant[] {
  const { number: zoneNumber, share } = zoneOf(company);
  return servicePackages.flatMap((servicePackage, index) =>
    periods.map(({ discount, months, unit }, period) => {
      // BUSINESS for 12 months in the second zone: 2000 * 0.8 * 12 = 19200 before the discount,
      // then 19200 * 80 / 100 = 15360 as zonePrice.
      const unDiscSum = servicePackage.monthly * share * months;
      return {
        id: `${zoneNumber}${packageIds[servicePackage.name][period]}`,
        packageCode: `${servicePackage.code}_${months}`,
        serviceDescription: servicePackage.description,
        zoneNumber,
        zonePrice: (unDiscSum * (100 - discount)) / 100,
        packagePrefix: servicePackage.code,
        servicePackageName: servicePackage.name,
        servicePeriod: months,
        serviceType: unit,
        service: 'Расчетно-кассовое обслуживание',
        servicePackageId: String(packageIds[servicePackage.name][period]),
        packageAbsId: `7001${index}`,
        discountPercent: discount || undefined,
        unDiscSum,
        months,
        servicePackage,
      };
    }),
  );
}

export function findVariant(company: Company, id: unknown): Variant | undefined {
  // Compares the id without its zone prefix, and as a string, so a number and its text form find
  // the same variant.
  return variantsFor(company).find(({ servicePackageId }) => servicePackageId === String(id));
}

const offers: Omit<PackageOption, 'id' | 'absId'>[] = [
  { optionGroup: OPTION_PLAT, optionCode: 'OPTION_PLAT_10', optionName: 'Ещё 10 платежей', connectionCost: 200 },
  { optionGroup: OPTION_PLAT, optionCode: 'OPTION_PLAT_50', optionName: 'Ещё 50 платежей', connectionCost: 800 },
  { optionGroup: OPTION_PFL, optionCode: 'OPTION_PFL', optionName: 'Ещё 300 000 ₽ физическим лицам', connectionCost: 500 },
  { optionGroup: OPTION_KASS, optionCode: 'OPTION_KASS', optionName: 'Наличные без комиссии', connectionCost: 500 },
];

/** The options of a package, at the prices of its zone. */
export function optionsOf({ servicePackage, zoneNumber }: Variant): PackageOption[] {
  const { share } = Object.values(zones).find((zone) => zone.number === zoneNumber)!;
  // indexOf compares by reference, so the variant must carry the very object from servicePackages,
  // as variantsFor supplies it; a copy would put -1 into the ids.
  const index = servicePackages.indexOf(servicePackage);
  // Ids are numbered before the filter, so an option keeps its position in offers whatever the
  // package allows: OPTION_KASS for BUSINESS in the first zone gets id 1103 and absId 9113.
  return offers
    .map((offer, position) => ({
      ...offer,
      id: `${zoneNumber}${index}0${position}`,
      absId: `9${zoneNumber}${index}${position}`,
      connectionCost: (offer.connectionCost ?? 0) * share,
    }))
    .filter(({ optionGroup }) => servicePackage.options.includes(optionGroup as RkoOptionsTypes));
}

/** The dictionary of packages, without prices. */
export const packageDictionary: RkoPackageDto[] = servicePackages.flatMap(({ code, name, proceeds }) =>
  periods.map(({ months, unit }, period) => ({
    id: String(packageIds[name][period]),
    code: `${code}_${months}`,
    name,
    period: months,
    periodType: unit,
    prefix: code,
    proceedsStart: proceeds[0],
    proceedsEnd: proceeds[1],
  })),
);
