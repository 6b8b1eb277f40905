/*
 * Starts salary documents from files: a sheet lists the kinds of file, a hidden input opens the
 * system's file dialog, and the `upload` of the chosen kind sends the file. Control passes in two
 * steps, because the dialog answers later: `choose` stores the kind, and `take` joins it with the
 * picked file, checks the limits and uploads. Kinds of registers are listed only when the
 * container's settings enable them, while the payroll is offered without that condition. `isBusy`
 * is shared by the upload and the QR code request and drives the main button's loading state.
 */
import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, defaultIfEmpty, EMPTY, finalize, map, Observable, tap } from 'rxjs';

import { ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { getParsedBase64Data } from 'corvane/core/utils/base64.utils';
import { FileLimits, findFileError, readExtensions, toAccept } from 'corvane/form-controls/components/file/file-rules';
import { readAttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { SalaryProjectContractModel } from 'corvane/salary-project/data/salary-project-contract.model';
import { SalaryProjectRegisterInfo1cModel } from 'corvane/salary-project/data/salary-project-register-info-1c.model';
import { SalaryProjectActionService } from 'corvane/salary-project/salary-project-action.service';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { SalaryProjectService, SalaryQrCodeDto } from 'corvane/salary-project/salary-project.service';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';

/** A kind of file that the bank turns into a document. */
interface FileKind {
  /**
   * Serves as the caption, the translation key and the key for tracking in the template, so it
   * must be unique among the registers.
   */
  title: string;
  /**
   * The payroll has none. The dialog then falls back to txt, csv and xml, and `toLimits` works
   * with undefined values.
   */
  limits?: SalaryProjectRegisterInfo1cModel;
  /**
   * Returns a lazy request: nothing is sent until `take` subscribes. `work` lets a kind check
   * `isHere()` before it does something on the screen, such as navigating.
   */
  upload: (file: File, work: CompanyWork) => Observable<unknown>;
}

/** A button with the actions for files, which replace filling in the forms. */
@Component({
  selector: 'salary-project-button-file',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, CustomModalComponent, LoadStateComponent, TranslatePipe],
  template: `
    <app-custom-button type="secondary" [loading]="isBusy" (click)="TogglePopup()">{{
      'Загрузить из файла' | translate
    }}</app-custom-button>
    <input #picker type="file" hidden tabindex="-1" [attr.aria-label]="'Файл' | translate" (change)="take(picker)" />
    @if (ShowPopup) {
      <app-custom-modal (close)="TogglePopup()">
        <h2>{{ 'Загрузить из файла' | translate }}</h2>
        <kw-load-state failedText="Не удалось узнать, какие реестры принимает банк" [quantity]="3" [of]="settings">
          @for (kind of registers; track kind.title) {
            <button type="button" (click)="choose(kind)">{{ kind.title | translate }}</button>
          }
        </kw-load-state>
        <button type="button" (click)="choose(payroll)">{{ payroll.title | translate }}</button>
        <button type="button" (click)="downloadSample()">{{ 'Скачать образец файла' | translate }}</button>
        @if (container.InfoRegisterEmployees?.qrEnabled) {
          <button type="button" (click)="showQrCode()">{{ 'QR-код для новых сотрудников' | translate }}</button>
        }
      </app-custom-modal>
    }
    @if (qrCode) {
      <app-custom-modal (close)="qrCode = ''">
        <h2>{{ 'QR-код для новых сотрудников' | translate }}</h2>
        <p>{{ 'Сотрудник сканирует код и сам заполняет данные для зарплатной карты' | translate }}</p>
        <img [src]="qrCode" [alt]="'QR-код' | translate" />
      </app-custom-modal>
    }
  `,
  styles: `
    button {
      display: block;
      width: 100%;
      min-height: var(--touch-target);
      padding: var(--space-3) 0;
      text-align: start;
      border-bottom: 1px solid var(--border);

      &:last-child {
        border-bottom: 0;
      }
    }

    p {
      margin: var(--space-2) 0 var(--space-4);
    }

    img {
      display: block;
      width: min(100%, 260px);
      margin: 0 auto;
      image-rendering: pixelated;
    }
  `,
})
export class SalaryProjectButtonFileMobileComponent {
  /**
   * `Accept` selects the variant of the salary register, and `ProjectCode` goes along with
   * register uploads and the QR code request.
   */
  @Input({ required: true }) contract!: SalaryProjectContractModel;
  /** Emits when the bank has made a register from a file. */
  @Output() readonly uploaded = new EventEmitter<void>();

  /** Which files the bank accepts. Asked again at every opening until all settings are known. */
  readonly settings = new Reading(() => this.container.readSetupFiles(), { isFixed: true });
  ShowPopup = false;
  /**
   * Both users of this flag clear it in `finalize`, so it also goes back to false after a failure.
   */
  isBusy = false;
  /** The QR code that is shown. */
  qrCode = '';

  @ViewChild('picker') private readonly _picker?: ElementRef<HTMLInputElement>;
  /**
   * Remembers the kind between `choose` and `take`. A cancelled dialog leaves it set, which does
   * no harm, as the next `choose` overwrites it.
   */
  private _chosen?: FileKind;

  constructor(
    protected readonly container: SalaryProjectContainerService,
    private readonly _service: SalaryProjectService,
    private readonly _actions: SalaryProjectActionService,
    private readonly _modals: IModalService,
    private readonly _translate: TranslateService,
    private readonly _router: Router,
    private readonly _notices: CompanyNoticesService,
  ) {}

  /** The bank reads the lines from the file; the company still chooses the kind of payment and the account. */
  protected readonly payroll: FileKind = {
    title: 'Зарплатная ведомость',
    // The file's name decides the format: "june.XML" matches regardless of case and goes as '1c',
    // while "june.csv" goes as 'txt'. The answer is the id of the new payroll, whose form opens
    // only while `work.isHere()` holds, so a late answer doesn't pull the user away from something
    // else.
    upload: (file, work) =>
      this._service
        .importPayrolls({ file }, /\.xml$/i.test(file.name) ? '1c' : 'txt')
        .pipe(tap((id) => work.isHere() && void this._router.navigate(['/cabinet/salary-project/payroll/update', id]))),
  };

  /** The kinds of registers that the bank accepts as files. */
  protected get registers(): FileKind[] {
    const { Accept, ProjectCode } = this.contract;
    const { InfoRegister1c, InfoRegisterDismiss, InfoRegisterEmployees, InfoRegisterOrder1c } = this.container;
    // Built anew at each read, so the kinds follow the container's current settings. Tracking by
    // title keeps the buttons in place although the objects differ each time.
    const registers: FileKind[] = [
      {
        title: 'Зарплатный реестр',
        limits: Accept ? InfoRegisterOrder1c : InfoRegister1c,
        // Passes the same `Accept` that selected the limits above, so the check of the file and
        // the request concern the same variant.
        upload: (file) => this._service.loadRegisterFile1c(file, Accept, ProjectCode),
      },
      {
        title: 'Реестр на выпуск карт сотрудникам',
        limits: InfoRegisterEmployees,
        upload: (file) => this._service.loadRegisterFileEmployees(file, ProjectCode),
      },
      {
        title: 'Реестр на увольнение сотрудников',
        limits: InfoRegisterDismiss,
        upload: (file) => this._service.loadRegisterFileEmployeesDismiss(file, ProjectCode),
      },
    ];
    // Missing limits hide a kind just as a disabled setting does, so nothing is listed before the
    // settings have arrived.
    return registers.filter(({ limits }) => limits?.Enabled);
  }

  TogglePopup(): void {
    this.ShowPopup = !this.ShowPopup;
    // The method also handles the sheet's close event, so the flag is tested after the flip to
    // keep closing from asking the bank again.
    if (this.ShowPopup) this.settings.read();
  }

  protected choose(kind: FileKind): void {
    const input = this._picker?.nativeElement;
    if (!input) return;
    this._chosen = kind;
    // Has to be set before the click, since the dialog takes its filter from the input as it
    // opens. The filter is only a hint that users can switch off in many browsers, which is why
    // `take` checks the file again.
    input.accept = toAccept(readExtensions(kind.limits?.FileExtensions ?? ['txt', 'csv', 'xml']));
    input.click();
  }

  protected take(input: HTMLInputElement): void {
    // The file must be taken out before the value is cleared below, because clearing also empties
    // the input's list. An empty list gives undefined here.
    const [file] = input.files ?? [];
    const kind = this._chosen;
    // Otherwise the same file couldn't be chosen again after it was corrected.
    input.value = '';
    if (!file || !kind) return;
    this.ShowPopup = false;
    // Runs before any request, so a file that breaks the limits costs no upload and never sets
    // `isBusy`.
    const error = findFileError(file, toLimits(kind.limits), 0, this._translate);
    if (error) return this._modals.showError(error);
    // Follows the work from here on, so that the result is reported through `work` instead of a
    // modal owned by this component.
    const work = this._notices.follow();
    this.isBusy = true;
    kind
      .upload(file, work)
      .pipe(
        tap((answer) => {
          // A request can succeed and still carry an error in its body. Throwing moves it to the
          // `error` handler, so that neither the success message nor `uploaded` follows.
          if (isErrorBody(answer)) throw new ErrorModel(answer);
        }),
        finalize(() => (this.isBusy = false)),
      )
      .subscribe({
        next: () => {
          work.tell('Файл загружен, теперь его нужно подписать');
          this.uploaded.emit();
        },
        error: (failure) => work.fail(failure),
      });
  }

  protected downloadSample(): void {
    this.ShowPopup = false;
    this._actions.download(this._service.getEmployeeFile(), 'employees.csv').subscribe();
  }

  protected showQrCode(): void {
    this.ShowPopup = false;
    this.isBusy = true;
    // Failures of the request, of `readAnswer` and of the decoding all take the same path:
    // `catchError` turns them into completion without a value, and `defaultIfEmpty` then supplies
    // the fallback. It has to stand after `catchError`, or a failure would complete without the
    // subscriber ever running.
    this._service
      .getQrCode(this.contract.ProjectCode)
      .pipe(
        map((answer) => getParsedBase64Data(readAnswer<SalaryQrCodeDto>(answer).image)),
        catchError(() => EMPTY),
        defaultIfEmpty(''),
        finalize(() => (this.isBusy = false)),
      )
      .subscribe((picture) => {
        // A picture opens the second sheet, since the template shows that sheet while this field
        // is truthy. A fallback value leaves it closed and leads to the message instead.
        this.qrCode = picture;
        if (!picture) this._modals.showError('Не удалось загрузить QR-код. Попробуйте ещё раз.');
      });
  }
}

/** The settings have a unit for sizes, which is applied here. */
function toLimits(limits?: SalaryProjectRegisterInfo1cModel): FileLimits {
  // Renames the register's settings to the keys that `readAttachmentLimits` expects, so registers
  // and attachments share one calculation. Without limits each value is undefined, and the outcome
  // is up to that function.
  const { allowedExtensions, maxFileNameLength, maxFilesSize } = readAttachmentLimits({
    'ATTACH/FILESIZE_UNIT': limits?.FileUnit,
    'ATTACH/MAX_TOTAL_SIZE': limits?.MaxTotalSize,
    'ATTACH/FILE_EXTENSIONS': limits?.FileExtensions,
    ATTACHMENT_MAX_FILENAME_LENGTH: limits?.FileNameLength,
  });
  return { extensions: allowedExtensions, nameLength: maxFileNameLength, totalSize: maxFilesSize };
}
