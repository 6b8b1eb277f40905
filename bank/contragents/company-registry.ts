import { chekInn10, chekInn12 } from 'corvane/core/forms/validation/inn-ogrn.validators';

/** The public data of a company or a sole proprietor. */
export interface RegisteredCompany {
  inn: string;
  /** Empty for a sole proprietor. */
  kpp: string;
  form: string;
  name: string;
  address: string;
  /** The level of the check service. Companies without a level are unknown to it. */
  level?: 1 | 2 | 3;
  /** For this company the check service returns an error. */
  isCheckBroken?: boolean;
  /** The platform of the Bank of Russia warns against this company. */
  isDistrusted?: boolean;
}

/** Adds the control digits. */
function completeInn(start: string): string {
  const length = start.length === 9 ? 10 : 12;
  const check = length === 10 ? chekInn10 : chekInn12;
  for (let end = 0; end < 10 ** (length - start.length); end++) {
    const inn = start + String(end).padStart(length - start.length, '0');
    if (check(Array.from(inn, Number))) return inn;
  }
  throw new Error(`no control digits for ${start}`);
}

const fullForms: Record<string, string> = {
  ООО: 'Общество с ограниченной ответственностью',
  АО: 'Акционерное общество',
  ИП: 'Индивидуальный предприниматель',
};

export function getFullName({ form, name }: RegisteredCompany): string {
  return form === 'ИП' ? `${fullForms[form]} ${name}` : `${fullForms[form]} «${name}»`;
}

export function getShortName({ form, name }: RegisteredCompany): string {
  return form === 'ИП' ? `${form} ${name}` : `${form} «${name}»`;
}

const names = [
  ...['Лесная верфь', 'Типография Кегль', 'Северный транзит', 'Аквамарин', 'Чистый квартал', 'Добрый хлеб', 'Скрепка', 'Вега Телеком'],
  ...['Тепло и свет', 'Медный всадник', 'Стальной профиль', 'Зелёный двор', 'Омега Логистик', 'Карамель', 'Проектное бюро Ось', 'Радуга'],
  ...['Верный груз', 'Ладога Строй', 'Кедр', 'Солнечный ветер', 'Фарватер', 'Горизонт Медиа', 'Промышленные насосы Поволжья', 'Янтарь'],
];

/** One company for each special result of the checks; all others are reliable. */
const peculiar: Record<string, Partial<RegisteredCompany>> = {
  Аквамарин: { level: 2 },
  'Медный всадник': { level: 3, isDistrusted: true },
  Карамель: { level: undefined, isCheckBroken: true },
};

export const companyRegistry: RegisteredCompany[] = [
  ...names.map((name, index) => ({
    inn: completeInn(`7704${String(31_250 + index * 137).padStart(5, '0')}`),
    kpp: '770401001',
    form: index % 5 === 4 ? 'АО' : 'ООО',
    name,
    address: `115035, г. Москва, ул. Садовническая, д. ${index * 2 + 3}`,
    level: 1 as const,
    ...peculiar[name],
  })),
  ...['Гусев Павел Ильич', 'Ёлкина Мария Олеговна'].map((name, index) => ({
    inn: completeInn(`77160${45_120 + index * 611}`),
    kpp: '',
    form: 'ИП',
    name,
    address: '129327, г. Москва',
    level: 1 as const,
  })),
];
