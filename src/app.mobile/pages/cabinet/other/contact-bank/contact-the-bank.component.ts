/*
 * Shows the contacts that the service returns, reduced to a title, a phone and a name for the
 * template. Entering the page resumes the reading and leaving it ends it; each result passes
 * through describe and replaces the whole contacts list. A phone becomes an address for dialling
 * through toCall.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { AppOptions } from 'corvane/app/app.options';
import { BankContactsDto, BankContactsService } from 'corvane/bank-contacts/bank-contacts.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

interface Contact {
  title: string;
  phone: string;
  name: string;
}

/** The bank's phone numbers for the client, and the ways to write to the bank. */
@Component({
  selector: 'contact-the-bank',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomIconComponent, PageComponent, LoadStateComponent, RouterLink, TranslatePipe],
  templateUrl: './contact-the-bank.component.html',
  styleUrl: './contact-the-bank.component.scss',
})
export class ContactTheBankComponent {
  contacts: Contact[] = [];
  readonly reading = new Reading(() => this._contacts.getContacts(), { show: (contacts) => (this.contacts = describe(contacts)) });

  protected readonly callCenterPhone = AppOptions.Instance.CallCenterPhone;

  constructor(private readonly _contacts: BankContactsService) {}

  /**
   * Ionic keeps a page in the stack when another covers it, so this hook runs at every entry,
   * where ngOnInit would run only once.
   */
  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  /** Keeps the comma before an extension: the phone pauses there. */
  protected toCall(phone: string): string {
    // Whitespace, brackets and hyphens go, other characters stay: "8 (800) 000-00-00,12" gives
    // "tel:88000000000,12".
    return `tel:${phone.replace(/[\s()-]/g, '')}`;
  }
}

/**
 * A person missing from the answer gets no entry, so the list has two, one or no contacts; the
 * manager comes before the currency controller.
 */
function describe({ currUser, manager }: BankContactsDto): Contact[] {
  return [
    ...(manager ? [{ title: 'Позвонить менеджеру', phone: manager.PhoneNumber, name: manager.ManagerName }] : []),
    ...(currUser ? [{ title: 'Позвонить валютному контроллеру', phone: currUser.CurrUserPhone, name: currUser.CurrUserName }] : []),
  ];
}
