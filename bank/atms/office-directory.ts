/*
 * Builds the list of offices, ATMs and terminals once, when the module loads, and exports it. The
 * calls of office and machine hand their entries to add, which appends them to one shared array
 * and numbers them by its length. The order of the calls therefore decides the ids and the
 * machines' codes, and a call put in the middle shifts all that follow. branchOf ties a company to
 * one of the branches by the same codes that the offices have.
 */
import { AtmDto, ProductOfficeDto } from 'corvane/atm/atm.dto';
import { Company } from '../frame/people';

/**
 * An office gets the caption for servicing accounts only if it is given this very array. The
 * comparison is by identity, so a copy with the same words would get the business caption.
 */
const accounts = ['Расчетно-кассовое обслуживание', 'Расчетные счета'];
const business = [...accounts, 'Выдача наличных', 'Прием наличных', 'Корпоративные карты'];
const full = [...business, 'Валютный контроль', 'Кредитование бизнеса', 'Чековые книжки', 'Обмен банкнот'];
const rubles = ['RUR'];
const currencies = ['RUR', 'USD', 'EUR'];

const weekdays = 'пн-пт: 09.00-18.00';
const withSaturday = 'пн-сб: 09.00-20.00';
const daily = 'ежедневно: 10.00-21.00';
const always = 'круглосуточно';

/**
 * The keys also make up the City type, so a call with a city that isn't listed here doesn't
 * compile.
 */
const cities = { Москва: '1', 'Санкт-Петербург': '2', Казань: '3', Химки: '4' };

type City = keyof typeof cities;
type Place = [latitude: number, longitude: number, addr: string];

const phone = '+7 800 000-00-00';
const directory: AtmDto[] = [];

/**
 * The fields of more are spread last, so they would replace the ones set here if both had the same
 * name. The id is taken before the entry is appended: an empty directory gives '1'.
 */
function add(city: City, [latitude, longitude, addr]: Place, more: AtmDto): void {
  directory.push({
    id: String(directory.length + 1),
    city,
    citiId: cities[city],
    addr: `г. ${city}, ${addr}`,
    latitude: String(latitude),
    longitude: String(longitude),
    ...more,
  });
}

/**
 * The length of absCode decides the type: four characters, as in '0002', make a branch, and any
 * other length, as in '000201', makes an office. In the calls below, an office's code starts with
 * the code of its branch, so keep that pattern for new ones.
 */
function office(
  city: City,
  absCode: string,
  name: string,
  place: Place,
  worktime: string,
  services: string[],
  servicesCurrency: string[],
): void {
  add(city, place, {
    absCode,
    typecode: absCode.length === 4 ? 'branch' : 'office',
    typeCaption: services === accounts ? 'Офис обслуживания счетов' : 'Офис для бизнеса',
    typeColor: '#472682',
    objname: name,
    phone,
    worktime,
    services,
    servicesCurrency,
  });
}

/** An ATM or a terminal. It has its own code, so that it isn't taken for a part of the office where it stands. */
function machine(
  typecode: 'atm' | 'terminal',
  city: City,
  place: Place,
  worktime: string,
  addinfo: string,
  servicesCurrency = rubles,
): void {
  const caption = typecode === 'atm' ? 'Банкомат' : 'Терминал';
  // The number is worked out before add appends the entry, so it agrees with the entry's id. After
  // the fifteen offices, the first ATM has the id 16 and the code A00016, and the first terminal
  // has the code T00022.
  const absCode = `${typecode === 'atm' ? 'A' : 'T'}${String(directory.length + 1).padStart(5, '0')}`;
  add(city, place, { absCode, typecode, typeCaption: caption, objname: `${caption} «Велмора»`, addinfo, worktime, servicesCurrency });
}

office(
  'Санкт-Петербург',
  '0002',
  'Филиал «Северо-Западный»',
  [59.9343, 30.3351, 'Невский проспект, д. 44'],
  withSaturday,
  full,
  currencies,
);
office(
  'Санкт-Петербург',
  '000201',
  'Офис «Петроградский»',
  [59.9664, 30.3115, 'Большой проспект П. С., д. 65'],
  weekdays,
  business,
  rubles,
);
office('Казань', '0003', 'Филиал «Казанский»', [55.7903, 49.1143, 'ул. Баумана, д. 51'], weekdays, full, currencies);
office('Москва', '0001', 'Головной офис', [55.7256, 37.6247, 'ул. Люсиновская, д. 36, стр. 1'], weekdays, full, currencies);
office('Москва', '000101', 'Офис «Таганский»', [55.7411, 37.6534, 'ул. Таганская, д. 9'], withSaturday, business, currencies);
office('Москва', '000102', 'Офис «Сокол»', [55.8053, 37.5152, 'Ленинградский проспект, д. 75'], weekdays, accounts, rubles);
office('Москва', '000103', 'Офис «Тверской»', [55.7663, 37.6012, 'ул. Тверская, д. 20/1'], daily, business, currencies);
office('Москва', '000104', 'Офис «Бауманский»', [55.7725, 37.6791, 'ул. Бауманская, д. 33/2, стр. 8'], weekdays, accounts, rubles);
office('Москва', '000105', 'Офис «Университетский»', [55.6925, 37.5345, 'Ломоносовский проспект, д. 23'], weekdays, business, rubles);
office(
  'Москва',
  '000106',
  'Офис «Домодедово» в здании аэровокзала',
  [55.4146, 37.8995, 'аэропорт Домодедово, зал вылета, 2-й этаж'],
  always,
  business,
  currencies,
);
office('Москва', '000107', 'Офис «ВДНХ»', [55.8214, 37.6412, 'проспект Мира, д. 150'], withSaturday, business, rubles);
office('Москва', '000108', 'Офис «Тульский»', [55.7089, 37.6224, 'ул. Большая Тульская, д. 13'], weekdays, full, currencies);
office('Москва', '000109', 'Офис «Марьино»', [55.6502, 37.7439, 'ул. Люблинская, д. 169, корп. 2'], weekdays, accounts, rubles);
office('Москва', '000110', 'Офис «Митино»', [55.8458, 37.3622, 'ул. Митинская, д. 40'], daily, business, rubles);
// This office offers more than business but less than full, so it has its own list. It has neither
// currency control nor loans.
office(
  'Химки',
  '000111',
  'Офис «Химки»',
  [55.8887, 37.4304, 'Юбилейный проспект, д. 37'],
  weekdays,
  [...business, 'Чековые книжки', 'Обмен банкнот'],
  rubles,
);

machine('atm', 'Москва', [55.7256, 37.6249, 'ул. Люсиновская, д. 36, стр. 1'], always, 'Вход с улицы', currencies);
// Without the last argument a machine handles rubles only.
machine('atm', 'Москва', [55.7298, 37.6388, 'ул. Кожевническая, д. 1'], 'ежедневно: 08.00-22.00', 'Торговый центр, 1-й этаж');
machine('atm', 'Москва', [55.7764, 37.6556, 'Комсомольская площадь, д. 2'], always, 'Здание вокзала');
machine('atm', 'Москва', [55.4148, 37.8991, 'аэропорт Домодедово'], always, 'Зал прилёта', currencies);
machine('atm', 'Санкт-Петербург', [59.9345, 30.3349, 'Невский проспект, д. 44'], always, 'Вход с улицы');
machine('atm', 'Казань', [55.7905, 49.1147, 'ул. Баумана, д. 51'], weekdays, 'Зал офиса');
machine(
  'terminal',
  'Москва',
  [55.7089, 37.6226, 'ул. Большая Тульская, д. 13'],
  'ежедневно: 08.00-23.00',
  'Приём наличных на счета компаний',
);
machine('terminal', 'Санкт-Петербург', [59.9664, 30.3117, 'Большой проспект П. С., д. 65'], weekdays, 'Приём наличных на счета компаний');

/**
 * This is the same array that add fills, not a copy; it is read-only just for the compiler.
 */
export const offices: readonly AtmDto[] = directory;

/** By the codes of the claims about cash. */
export const productOffices: ProductOfficeDto[] = [
  { code: '1', product: 'Электронная чековая книжка', officeType: 'Офис для бизнеса', services: ['Чековые книжки', 'Выдача наличных'] },
  { code: '2', product: 'Выдача наличных', officeType: 'Офис для бизнеса', services: 'Выдача наличных' },
  { code: '3', product: 'Обмен банкнот', officeType: 'Офис для бизнеса', services: 'Обмен банкнот' },
  { code: '5', product: 'Взнос наличных', officeType: 'Офис для бизнеса', services: 'Прием наличных' },
];

/** The code of the branch that keeps a company's accounts. */
export function branchOf({ id }: Company): string {
  // Company 2001 is kept by the branch 0002. Every other id isn't in the map and falls back to
  // 0001, the head office.
  return { '2001': '0002' }[id] ?? '0001';
}
