/*
 * Builds the settings list once, when the component is created, and gives each entry its own
 * action: a delayed navigation, or a notice if the entry is locked in demo mode. The biometric
 * switch reports changes to the component, which registers biometrics before it stores the setting
 * as on and turns the switch back if that fails. The _destroyed subject ends the pending timers
 * and subscriptions together with the component.
 */
import { ChangeDetectionStrategy, Component, inject, Input, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Subject, takeUntil, timer } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { CustomToggleComponent } from 'corvane/mobile/custom-toggle/custom-toggle.component';
import { AppContainerService } from 'corvane/mobile/app-container.service';
import { FingerprintError } from 'corvane/mobile-native/services/fingerprint-error';
import { SecurityService } from 'corvane/mobile-native/services/security.service';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { CurrentUser } from 'corvane/security/session/user-base.service';
import { ClickAnimationDirective } from 'corvane/shared/directives/click-animation.directive';
import { UserProfileIconComponent } from 'corvane/user/components/user-profile-icon.component';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { pageAddresses } from '../../page-addresses';
import { ProfileItem } from './profile-item';
import { TouchIdEnabledFormViewModel } from './touch-id-enabled-form.view-model';

/** In milliseconds: the next page opens after the effect of the tap has been seen. */
const tapTime = 300;

/**
 * Maps an error code to the words put into the message about what the device lacks. A code that is
 * not listed gives undefined, and then no message is shown.
 */
const missing: Partial<Record<string, string>> = {
  [FingerprintError.BIOMETRIC_NOT_ENROLLED]: 'биометрия',
  [FingerprintError.BIOMETRIC_UNAVAILABLE]: 'разрешение на использование биометрии',
};

/** The list of the user's settings, with the switch for signing in by fingerprint or face and the choice of the language. */
@Component({
  selector: 'user-profile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClickAnimationDirective, CustomToggleComponent, TranslatePipe, UserProfileIconComponent],
  templateUrl: './user-profile-mobile.component.html',
  styleUrl: './user-profile-mobile.component.scss',
})
export class UserProfileMobileComponent implements OnDestroy {
  @Input() CurrentUser?: CurrentUser;

  readonly biometricTitle = 'Использовать биометрические данные';
  readonly languages = [new SelectItemModel('ru', 'RUS'), new SelectItemModel('en', 'ENG')];
  /**
   * This initializer and _getItems() read constructor parameter properties, so those must be
   * assigned before the fields are initialized. With useDefineForClassFields on and native class
   * fields in the output, the order is reversed and _appContainer would still be undefined here.
   */
  readonly touchIdForm = new TouchIdEnabledFormViewModel(this._appContainer.TouchIdEnabled, this.biometricTitle);
  /** A PIN and biometrics are only available on a phone. */
  readonly isMobile = inject(IPlatformMobileService).isMobile();
  /**
   * Must stay below isMobile, which _getItems() reads to decide whether the PIN entry is included.
   */
  readonly items = this._getItems();

  private readonly _translate = inject(TranslateService);
  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _appContainer: AppContainerService,
    private readonly _modalService: IModalService,
    private readonly _router: Router,
    private readonly _security: SecurityService,
    private readonly _userService: UserCorporateService,
  ) {
    // The form has already taken its starting value from the container at this point.
    this.touchIdForm.OnChangeTouchIdEnabled.pipe(takeUntil(this._destroyed)).subscribe((enabled) => this._switchBiometric(enabled));
  }

  ngOnDestroy(): void {
    // next() is what stops the takeUntil() streams; completing the subject alone would leave them
    // running.
    this._destroyed.next();
    this._destroyed.complete();
  }

  get language(): string {
    // Any language other than "en", or none at all, counts as "ru", so the result is always one of
    // the two values in languages.
    return this._translate.getCurrentLang() === 'en' ? 'en' : 'ru';
  }

  /** The language is also stored, as the app reads it at its next start. */
  setLanguage(language: string): void {
    localStorage.setItem('lang', language);
    document.documentElement.lang = language;
    this._translate.use(language);
  }

  private _getItems(): ProfileItem[] {
    // Locked is false unless passed, so the contacts and quick actions entries, which omit it,
    // stay open in demo mode.
    const item = (Type: string, Title: string, path: string, Locked = false): ProfileItem => ({
      Type,
      Title,
      Locked,
      // The action is chosen at the tap, but from the Locked value fixed when the list was built.
      // A later change of the demo mode doesn't reach existing entries.
      ActionDelegate: () => (Locked ? this._modalService.showInfo('Недоступно в демо-режиме') : this._open(path)),
    });
    // The demo account is shared, so its login and password can't be changed.
    const isDemo = this._userService.IsDemoMode;
    return [
      item('login', 'Логин и пароль', '/cabinet/settings/login-password', isDemo),
      ...(this.isMobile ? [item('pin-code', 'Код доступа', '/cabinet/settings/pin-code', isDemo)] : []),
      item('secret', 'Кодовое слово', '/cabinet/settings/secret', isDemo),
      item('phone-number', 'Номер телефона', '/cabinet/settings/phone', isDemo),
      item('email', 'Электронная почта', '/cabinet/settings/email', isDemo),
      item('persons', 'Контактные лица', '/cabinet/settings/persons-list'),
      item('notification', 'Информирование', '/cabinet/notifications/informing', isDemo),
      item('certificates', 'Электронная подпись', '/cabinet/settings/certificates', isDemo),
      item('pay-control', 'PayControl', '/cabinet/settings/pay-control/info', isDemo),
      item('fast-actions', 'Быстрые действия', pageAddresses.fastActions),
      item('devices', 'Мои устройства', '/cabinet/user/devices', isDemo),
    ];
  }

  private _open(path: string): void {
    // If the component is destroyed within the 300 ms, the timer is cancelled and no late
    // navigation happens.
    timer(tapTime)
      .pipe(takeUntil(this._destroyed))
      .subscribe(() => void this._router.navigateByUrl(path));
  }

  /**
   * Turning off is stored at once, while turning on is stored only with the result of the
   * registration. Setting the switch back to false can at most call this method again with false,
   * which takes the short branch, so it can't loop.
   */
  private _switchBiometric(enabled: boolean): void {
    if (!enabled) {
      this._appContainer.TouchIdEnabled = false;
      return;
    }
    // A result that arrives after the component is destroyed is dropped and changes neither the
    // setting nor the switch.
    this._security
      .registerBiometric()
      .pipe(takeUntil(this._destroyed))
      .subscribe({
        next: (isConfirmed) => {
          this._appContainer.TouchIdEnabled = isConfirmed;
          if (!isConfirmed) this.touchIdForm.setFormValue('TouchIdEnabled', false);
        },
        error: ({ code }: { code?: string }) => {
          this.touchIdForm.setFormValue('TouchIdEnabled', false);
          // An error without a code, or with one that is not in missing, turns the switch off
          // without a message.
          const thing = code && missing[code];
          if (thing) this._modalService.showInfo(`У Вас отсутствует ${thing} на устройстве.`);
        },
      });
  }
}
