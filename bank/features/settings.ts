/*
 * Lets users change their own data and the company's contacts. Phone, e-mail and settlement
 * contacts take two steps: the first request validates the value and sends a code, the second
 * checks the code and files a claim with a callback that makes the change. Waiting changes are
 * kept by login, separately for the three kinds. The secret word needs no code, and contact
 * persons are edited directly, without a claim.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { EntitledPersonDto } from 'corvane/user/entitled-persons/entitled-person.model';
import { EntitledPersonsModuleOptions } from 'corvane/user/entitled-persons/entitled-persons-module.options';
import { EmployeeSignCodeEnum } from 'corvane/user/models/employee-sign-code.enum';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import type { ContactChangeDto } from 'src/app.mobile/pages/cabinet/settings/contacts/phone-change.component';
import type { EmailChangeRequestDto } from 'src/app.mobile/pages/cabinet/settings/email/change-email.service';
import type { SecretWordDto } from 'src/app.mobile/pages/cabinet/settings/email/secret-word-form.view-model';
import type { ChangePhoneDto } from 'src/app.mobile/pages/cabinet/settings/phone/change-phone.model';
import { documentsOf } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { maskPhone, User } from '../frame/people';
import { Claims } from '../settings/claims';
import { codeLife, CodeRequests, CodeVerdict } from '../settings/code-requests';
import { rightOf, userBook } from './user';

/**
 * A phone change that waits for its code. `provesCurrent` also marks the step: it turns false once
 * the new number is confirmed.
 */
interface PhoneChange {
  phone: string;
  /** The user still has the current phone, which also gets a code. */
  provesCurrent: boolean;
}

const access = { yes: 1, no: 2 };

/** Settings that users change themselves: phone, e-mail, secret word, and the company's contacts and contact persons. */
export default feature('settings', ({ app, bank, at }) => {
  const endPoints = UserModuleOptions.Instance.EndPoints;
  const { change_contact_rko, change_email, change_number, change_secret_word } = DocumentTypes;
  // The claims for these four document types share one object; `file` receives the type, the
  // change to make and the fields of the document.
  const claims = new Claims(bank, 'settings', [change_contact_rko, change_email, change_number, change_secret_word]);
  const phones = bank.keep('phone-changes', () => new CodeRequests<PhoneChange>(bank));
  const emails = bank.keep('email-changes', () => new CodeRequests<string>(bank));
  const contacts = bank.keep('contact-changes', () => new CodeRequests<ContactChangeDto>(bank));
  const persons = bank.keep('entitled-persons', makePersons);

  app.post<{ Body: Partial<ChangePhoneDto> }>(at(endPoints.ChangeNumberInput), ({ body, user }) => {
    const phone = body?.newPhone ?? '';
    // Expects 7 and ten more digits, as in 79161234501. Refusals in these forms are returned as
    // `declineInfo`, so the page can show them beside the field.
    if (!/^7\d{10}$/.test(phone)) return { declineInfo: 'Проверьте новый номер телефона' };
    if (phone === user.phone) return { declineInfo: 'Этот номер уже привязан к вашему профилю' };
    // A user without the old phone can't receive a code there, so the personal data are compared
    // instead.
    if (body.accessOldPhone === access.no && !isKnown(user, body)) return { declineInfo: 'Проверьте ФИО, номер паспорта и кодовое слово' };
    // The wait is checked before `open`, so while it lasts no new code is created or sent.
    const wait = phones.value.waitOf(user.login);
    if (wait) return { timer: wait, errorText: tellWait(wait) };

    // The first code goes to the new number, which shows that the user can receive messages there.
    const { code, id } = phones.value.open(user.login, { phone, provesCurrent: body.accessOldPhone === access.yes });
    bank.send({ to: phone, channel: 'sms', text: `Код, чтобы подтвердить новый номер: ${code}`, code });
    return { id, status: 'authorization_code' };
  });

  app.put<{ Querystring: { id?: string; authCode?: string } }>(at(endPoints.ChangeNumberConfirm), ({ company, query, user }) => {
    const verdict = phones.value.check(user.login, query.id, query.authCode);
    if (!verdict.right) return declineCode(verdict);
    const { change, request } = verdict;
    // The right code for the new number isn't enough while the user still has the current one. The
    // flag is cleared, a fresh code goes to the current phone, and the next right code passes this
    // branch and files the claim. This works because `change` is the stored object and not a copy.
    if (change.provesCurrent) {
      change.provesCurrent = false;
      phones.value.renewCode(request);
      bank.send({ to: user.phone, channel: 'sms', text: `Код, чтобы сменить номер телефона: ${request.code}`, code: request.code });
      return { status: 'authorization_code' };
    }
    // The masked numbers are worked out before `file` runs, so `oldPhoneMasked` holds the former
    // number even if the callback is called inside it.
    const claim = claims.file(user, company, change_number, () => (user.phone = change.phone), {
      employeeName: `${user.lastName} ${user.firstName} ${user.middleName}`,
      newPhoneMasked: maskPhone(change.phone),
      oldPhoneMasked: maskPhone(user.phone),
    });
    return { status: 'new', ...claim };
  });

  app.get(at(endPoints.ChangeEmailInput), ({ user }) => ({ email: user.email }));

  app.post<{ Querystring: { newEmail?: string } }>(at(endPoints.ChangeEmailInput), ({ query, user }) => {
    const email = query.newEmail ?? '';
    if (!/^[\w.-]+@[\w.-]+\.[a-z]{2,63}$/i.test(email)) return { declineInfo: 'Проверьте новый адрес' };
    // Case is ignored, so a different spelling of the present address isn't taken for a new one.
    if (email.toLowerCase() === user.email.toLowerCase()) return { declineInfo: 'Банк уже пишет вам на этот адрес' };
    const wait = emails.value.waitOf(user.login);
    if (wait) return { declineInfo: tellWait(wait) };

    const { code, id, left } = emails.value.open(user.login, email);
    // The code goes to the new address, so confirming it shows that the user reads mail there.
    bank.send({ to: email, channel: 'email', text: `Код, чтобы подтвердить адрес: ${code}`, code });
    const answer: EmailChangeRequestDto = { id, timeout: codeLife, attemptCount: left };
    return answer;
  });

  app.put<{ Querystring: { id?: string; authCode?: string } }>(at(endPoints.ChangeEmailConfirm), ({ company, query, user }) => {
    const verdict = emails.value.check(user.login, query.id, query.authCode);
    if (!verdict.right) return declineCode(verdict);
    // `oldEmail` is read while the arguments are built, before the callback can overwrite it.
    return claims.file(user, company, change_email, () => (user.email = verdict.change), {
      newEmail: verdict.change,
      oldEmail: user.email,
      firstname: user.firstName,
      secondname: user.lastName,
    });
  });

  app.post<{ Body: Partial<SecretWordDto> }>(at(endPoints.ChangeSecretWord), ({ body, company, user }) => {
    // Upper case is applied before the test, the comparison and the storing, so "Весна" and
    // "ВЕСНА" are the same word.
    const word = (body?.secretWord ?? '').toUpperCase();
    // Ё is listed separately because it lies outside the range А–Я in Unicode.
    if (!/^[А-ЯЁA-Z0-9]{4,30}$/.test(word)) return { declineInfo: 'Слово должно состоять из 4–30 букв и цифр' };
    if (word === user.secretWord) return { declineInfo: 'Это ваше нынешнее слово. Придумайте другое' };
    return claims.file(user, company, change_secret_word, () => (user.secretWord = word));
  });

  /** Changes the contacts for settlements. The code counts as the user's signature. */
  app.post<{ Body: Partial<ContactChangeDto> }>(at(endPoints.PostChangeContactRko), ({ body, user }) => {
    const { applicationType, newEmailRko = '', newPhoneRko = '' } = body ?? {};
    // Any type other than `email` is checked as a phone number.
    const isGood = applicationType === 'email' ? /^[\w.-]+@[\w.-]+$/.test(newEmailRko) : /^7\d{10}$/.test(newPhoneRko);
    if (!isGood) return { declineInfo: 'true', declineInfoText: 'Проверьте новый контакт' };
    const wait = contacts.value.waitOf(user.login);
    if (wait) return { declineInfo: 'true', declineInfoText: tellWait(wait) };
    const { code, id } = contacts.value.open(user.login, body as ContactChangeDto);
    // The code goes to the user's own phone and not to the new contact: it stands for the user's
    // signature and doesn't test the contact.
    bank.send({ to: user.phone, channel: 'sms', text: `Код, чтобы изменить контакт организации: ${code}`, code });
    return { id };
  });

  app.put<{ Querystring: { id?: string; authCode?: string } }>(at(endPoints.PutConfirmChangeContactRko), ({ company, query, user }) => {
    const verdict = contacts.value.check(user.login, query.id, query.authCode);
    if (!verdict.right) return { declineInfoText: verdict.text, attemptCount: verdict.left };
    const { newEmailRko, newPhoneRko } = verdict.change;
    const file = userBook(bank).files.get(company.id)!;
    const apply = () => Object.assign(file, newEmailRko ? { email: newEmailRko } : { phone: newPhoneRko });
    const claim = claims.file(user, company, change_contact_rko, apply, verdict.change);
    // `file` has created a document, which is fetched here so that the confirmed code can be
    // recorded as its signature. Signing has to come before the sending below.
    const document = documentsOf(bank).get(company.id, claim.id);
    documentsOf(bank).sign(document, { login: user.login, means: SecurityTypes.INPUT_CODE });
    // The claim waits for further signatures, unless the user may sign alone by the charter.
    if (rightOf(bank, user, company).code === EmployeeSignCodeEnum.VLM_CHARTER_SIGN) documentsOf(bank).send(document, user.login);
    return claim;
  });

  const { GetList } = EntitledPersonsModuleOptions.Instance.EndPoints;
  // An empty `fio` matches every person who has a name, since each string includes the empty one.
  // The search ignores case.
  app.get<{ Querystring: { fio?: string } }>(at(GetList), ({ company, query: { fio = '' } }) => ({
    entitledPersonElement: (persons.value.get(company.id) ?? []).filter((person) => person.fio?.toLowerCase().includes(fio.toLowerCase())),
  }));

  app.post<{ Body: EntitledPersonDto }>(at(GetList), ({ body, company }) => {
    if (!body?.fio?.trim()) refuse(400, 4000, 'Укажите фамилию, имя и отчество');
    const known = persons.value.get(company.id) ?? [];
    // -1 means a new person. An id that was sent but isn't found in this company is refused below,
    // so a person of another company can't be changed by id.
    const former = known.findIndex(({ id }) => id === body.id);
    if (body.id && former < 0) refuse(404, 4040, 'Контактное лицо не найдено');
    // A new id is one above the highest of all companies, not just this one. With the initial
    // persons 1 to 4 the next is 5, and with no persons at all it is 1.
    const person = { ...body, id: body.id || String(1 + Math.max(0, ...[...persons.value.values()].flat().map(({ id }) => Number(id)))) };
    // `with` returns a copy with one element replaced, so the person keeps the same place in the
    // list.
    persons.value.set(company.id, former < 0 ? [...known, person] : known.with(former, person));
    return { id: person.id };
  });
});

/** A user who has lost the phone is identified by name, passport and secret word. */
function isKnown(user: User, { docnum = '', firstname, lastname, secondname, secretWord }: Partial<ChangePhoneDto>): boolean {
  // The three parts are compared as one string: the form's `firstname` with the user's last name,
  // `secondname` with the first name and `lastname` with the middle name.
  const name = [firstname, secondname, lastname].join(' ').toLowerCase();
  // Spaces and signs in the passport number don't matter: "12 34 567890" equals "1234 567890".
  const digits = (text: string) => text.replace(/\D/g, '');
  return (
    name === `${user.lastName} ${user.firstName} ${user.middleName}`.toLowerCase() &&
    digits(docnum) === digits(user.passport) &&
    secretWord === user.secretWord
  );
}

function declineCode({ left, text }: Extract<CodeVerdict<unknown>, { right: false }>) {
  return { declineInfo: text, attemptCount: left, attemptCountTemp: left };
}

function tellWait(seconds: number): string {
  // Rounded up, so that nobody is told to come back too early: 61 seconds become 2 minutes.
  return `Вы запросили слишком много кодов. Повторите через ${Math.ceil(seconds / 60)} мин.`;
}

function makePersons(): Map<string, EntitledPersonDto[]> {
  const person = (id: string, fio: string, phone: string, position: string, responsibilities: string): EntitledPersonDto => ({
    id,
    fio,
    phone,
    position,
    responsibilities,
  });
  // The keys are company ids. The persons' ids run on across companies, as the numbering of new
  // persons expects.
  return new Map([
    [
      '1001',
      [
        person('1', 'Кравцова Анна Сергеевна', '79161234501', 'Генеральный директор', 'Общие вопросы'),
        person('2', 'Ёлкин Павел Ильич', '79037654321', 'Главный бухгалтер', 'Платежи и отчетность'),
        person(
          '3',
          'Мирзоева Лейла Рустамовна',
          '79261112233',
          'Специалист по ВЭД',
          'Валютный контроль, справки о подтверждающих документах',
        ),
      ],
    ],
    ['2001', [person('4', 'Орлов Михаил Андреевич', '79161234502', 'Директор', 'Общие вопросы')]],
  ]);
}
