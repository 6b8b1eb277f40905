import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { AlertController, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { EntitledPersonFormBaseComponent } from 'corvane/user/entitled-persons/entitled-person-form-base.component';
import { EntitledPersonsService } from 'corvane/user/entitled-persons/entitled-persons.service';
import { injectHiddenEnd } from 'src/app.mobile/pages/cabinet/page-stack';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** Names a new contact person to the bank, or corrects what it knows of one. */
@Component({
  selector: 'person-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, PageComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    <app-page
      failedText="Не удалось получить данные контактного лица"
      [isForm]="true"
      [title]="personId ? 'Изменить контактное лицо' : 'Новое контактное лицо'"
      [urlBack]="backUrl"
      [of]="reading"
    >
      @if (form) {
        <app-container-with-shadow>
          <form (submit)="$event.preventDefault()">
            @for (control of form.Controls; track control.Name) {
              <text-control [model]="control" [form]="form.Form" [options]="{ label: labels[control.Name] | translate }" />
            }
            <app-custom-button [disabled]="!canSave" [loading]="saving" (click)="save()">{{ 'Сохранить' | translate }}</app-custom-button>
            <app-custom-button type="link" (click)="showAlert()">{{ 'Отмена' | translate }}</app-custom-button>
          </form>
        </app-container-with-shadow>
      }
    </app-page>
  `,
  styleUrl: '../settings-form.scss',
})
export class PersonCreateComponent extends EntitledPersonFormBaseComponent implements OnInit, ViewWillEnter, ViewWillLeave {
  labels: Record<string, string> = {};
  readonly reading = new Reading(() => this._open(this._route.snapshot.params['id']), {
    show: () => (this.labels = Object.fromEntries(this.form!.Controls.map(({ Label, Name }) => [Name, Label]))),
    isFixed: true,
  });

  private _back?: Subscription;
  private readonly _endIfHidden = injectHiddenEnd();

  constructor(
    persons: EntitledPersonsService,
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _goBack: GoBackService,
    private readonly _alertController: AlertController,
    private readonly _translate: TranslateService,
    private readonly _modalService: IModalService,
  ) {
    super(persons);
  }

  ngOnInit(): void {
    this.reading.read();
  }

  /** While the form is open, "back" asks first. */
  ionViewWillEnter(): void {
    this._back = this._goBack.goBackEvent.subscribe(() => void this.showAlert());
  }

  ionViewWillLeave(): void {
    this._back?.unsubscribe();
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this._back?.unsubscribe();
  }

  get backUrl(): string {
    return this.personId ? `cabinet/settings/persons-list/${this.personId}/view` : 'cabinet/settings/persons-list';
  }

  goBack(): void {
    void this._router.navigateByUrl(this.backUrl, { replaceUrl: true });
  }

  async showAlert(): Promise<void> {
    const alert = await this._alertController.create({
      cssClass: 'custom-alert',
      message: this._translate.instant('После закрытия страницы введенные ранее данные не сохранятся'),
      buttons: [
        { role: 'confirm', text: this._translate.instant('Закрыть'), handler: () => this.goBack() },
        { role: 'cancel', text: this._translate.instant('Отмена'), cssClass: 'no-bg' },
      ],
    });
    await alert.present();
  }

  save(): void {
    if (!this.form || !this.canSave) return;
    this._save(this.form).subscribe({
      next: () => {
        NotificationsService.showMessage('Контактное лицо сохранено');
        // Who has gone elsewhere meanwhile stays there.
        if (this._back?.closed) this._endIfHidden();
        else this.goBack();
      },
      error: (error: unknown) => this._modalService.showError(error),
    });
  }
}
