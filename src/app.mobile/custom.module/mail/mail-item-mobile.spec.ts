/*
 * Checks which action a mail row emits when the user picks `view` on an unsigned letter that
 * offers both `view` and `update`. Each case sets the shared currency control option, builds the
 * component by hand around a bare `div`, gives it the letter and collects what `action` emits.
 */
import { CurrencyControlModuleOptions } from 'corvane/currency-control/options/currency-control-module.options';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CaptionViewModel } from 'corvane/mail/caption.view-model';
import { MailTypeCodes } from 'corvane/mail/mail-type-codes.enum';
import { MailActions } from 'corvane/mail/mail.enums';
import { MessageModel } from 'corvane/mail/message.model';
import { MailItemMobileComponent } from './mail-item-mobile.component';

const { update, view } = MailActions;

// The columns are the case name, the option, the caption, the expected action and an optional
// description. With the option off, the same contract caption gives `view` when the description is
// empty and `update` when it has text.
it.each([
  ['changed in the form of currency control', true, 'Контракт с агрегатором', update],
  ['only read where the bank has switched that off', false, 'Контракт с агрегатором', view],
  ['changed anyway if it is about something else', false, 'Тарифы', update],
  ['changed anyway if its text was written by hand', false, 'Контракт с агрегатором', update, 'Пришлите выписку'],
])('the draft of a letter is %s', (_, enabled, caption, expected, description = '') => {
  CurrencyControlModuleOptions.setOptions({ enabled });
  const row = new MailItemMobileComponent({ nativeElement: document.createElement('div') });
  const identity = new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.mail2bank);
  const dto = {
    caption,
    description,
    mailType: MailTypeCodes.CurrencyControl,
    signStatus: DocumentSignStatuses.not_signed,
    actions: [view, update],
  };
  row.mail = new CaptionViewModel(new MessageModel(identity, dto));
  const chosen: MailActions[] = [];
  row.action.subscribe((action) => chosen.push(action));
  row.selectAction(view);
  expect(chosen).toEqual([expected]);
  // The option is set on the class and outlives the case, so it is switched on again for the tests
  // that follow.
  CurrencyControlModuleOptions.setOptions({ enabled: true });
});
