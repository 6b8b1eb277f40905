/*
 * Prepares an invitation link with the company's code for copying and sharing, and sends the
 * contacts of partners from a form. The form is opened and the code read in begin; the code's
 * arrival fills in the link and the share targets. When the answer to sendContacts comes, it
 * updates whichever page instance then shows that form. The subscription _running holds the timer
 * and, once closed, tells a late callback that the page is gone.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { of, Subscription, timer } from 'rxjs';

import { CustomSrcOptions } from 'corvane/app/custom-options';
import { Reading } from 'corvane/core/http-requests/reading';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { InviteFormViewModel } from 'corvane/partners/invite-form.view-model';
import { InvitePartnerService, PartnerContactsDto } from 'corvane/partners/invite-partner.service';
import { canPickContact, pickContact } from 'corvane/partners/picked-contact';
import { generateLinks, InviteSharedViewModel, ShareLink } from 'corvane/partners/share-links';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

const copiedTime = 5000;
const getText = (name: string) => CustomSrcOptions.Instance.getNormalProperties(name) as string;
const inviteAddress = () => getText('inviteLinkUrl');

/** Lets the company recommend the bank to its partners: by its own link, or by giving the bank their phone numbers. */
@Component({
  selector: 'invite-partner',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    KeyValueComponent,
    PageComponent,
    LoadStateComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './invite-partner.component.html',
  styleUrl: './invite-partner.component.scss',
})
export class InvitePartnerComponent extends KeptFormPage<InviteFormViewModel> implements OnDestroy {
  readonly contactsAvailability = canPickContact();
  inviteLink = '';
  /**
   * Without an address for invitations a code would have no link to go into, so the service isn't
   * asked for one.
   */
  readonly code = new Reading(() => (inviteAddress() ? this._service.getInviteCode() : of('')), {
    show: (code) => this._showLink(code),
    isFixed: true,
  });
  shareLinks: ShareLink[] = [];
  invitedPartnersList: PartnerContactsDto[] = [];
  addContactFormVisible = true;
  isLinkCopied = false;

  private readonly _running = new Subscription();

  constructor(
    private readonly _service: InvitePartnerService,
    private readonly _clipboard: ClipboardService,
    private readonly _sharing: FileShareService,
  ) {
    super();
  }

  override begin(): void {
    this.open(() => new InviteFormViewModel());
    this.code.read();
  }

  override ngOnDestroy(): void {
    this._running.unsubscribe();
    super.ngOnDestroy();
  }

  /** The address is longer than a line. */
  protected get linkPieces(): string[] {
    // Splits after each slash that no other slash follows, which gives the template places to
    // break the line: "a//b/c" gives "a//", "b/" and "c". The slashes stay in the pieces, which
    // together make up the link again.
    return this.inviteLink.split(/(?<=\/)(?!\/)/);
  }

  addContactForm(): void {
    this.addContactFormVisible = !this.addContactFormVisible;
  }

  async selectContact(): Promise<void> {
    const contact = await pickContact();
    // The picker may answer after the page has been destroyed, or without a contact; in both cases
    // the form stays as it is.
    if (!contact || this._running.closed) return;
    this.Model?.choose('namePartner', contact.name);
    this.Model?.choose('phonePartner', contact.phone);
  }

  copyInviteCode(): void {
    if (!this._clipboard.copyToClipboard(this.inviteLink)) return;
    this.isLinkCopied = true;
    // Adding the timer to _running stops it when the page is destroyed.
    this._running.add(timer(copiedTime).subscribe(() => (this.isLinkCopied = false)));
  }

  shareLink(): void {
    // RxJS reports an error without a handler as an uncaught one, so the empty handler keeps a
    // failed share quiet.
    this._sharing.shareLink('Ссылка для приглашения', this.inviteLink).subscribe({ error: () => undefined });
  }

  sendContacts(): void {
    // Keeps the form that is being sent, as Model may be another one when the answer arrives.
    const { Model: form } = this;
    // Nothing is sent without a form, while a sending is under way, or with invalid fields.
    if (!form || form.isUnderWay || form.Form.invalid) return;
    const partner = form.toModel().toDto();
    const work = this._news.follow();
    this.work(form, this._service.sendPartnerContacts(partner)).subscribe({
      next: () => {
        // Another instance of the page may show the form by now.
        const page = this._drafts.end(form) as this | undefined;
        // The list and the message belong to the instance that shows the form, which needn't be
        // this one; with no such instance, work tells the result instead.
        if (page) page._showSent(partner);
        else work.tell('Телефон партнёра отправлен');
      },
      error: (failure) => work.fail(failure),
    });
  }

  private _showSent(partner: PartnerContactsDto): void {
    this.invitedPartnersList = [...this.invitedPartnersList, partner];
    this.addContactFormVisible = false;
    this.beginAnew();
    this.showConfirmMessage();
  }

  /** If the bank has no address for invitations, there is no link, but the bank can still call the partners. */
  private _showLink(code: string): void {
    if (!inviteAddress()) return;
    // The code is appended as it is, so the address must already end with whatever separates the
    // two.
    this.inviteLink = `${inviteAddress()}${code}`;
    this.shareLinks = generateLinks(new InviteSharedViewModel(this.inviteLink, getText('inviteImageUrl')));
  }

  private showConfirmMessage(): void {
    const text = 'Мы сообщим Вам, если ваш партнёр откроет расчетный счет по вашей рекомендации';
    this._modals.ask({ title: 'Телефон партнёра отправлен', text, yes: 'Хорошо', no: null }).subscribe();
  }
}
