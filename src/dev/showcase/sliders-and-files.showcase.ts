/*
 * Shows the slider, file and form counter controls in fixed states, each under its own label.
 * createModels builds the view models, and the template hands most of them over whole as a model,
 * while the two slider-range examples take Options and Control separately. The files model goes
 * both to the upload control and to the counter, so these two work on the same object. The list of
 * stored files is plain data and has no view model.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { FormControlCounterModel } from 'corvane/core/forms/counter/form-control-counter.model';
import { ControlsCounterControlComponent } from 'corvane/form-controls/components/counter/controls-counter-control.component';
import { AttachedFilesComponent } from 'corvane/form-controls/components/file/attached-files.component';
import { FileUploadFormControlComponent } from 'corvane/form-controls/components/file/file-upload-form-control.component';
import { ListedFile } from 'corvane/form-controls/components/file/file-uploader.component';
import { RangeSliderFormControlComponent } from 'corvane/form-controls/components/slider/range-slider-form-control.component';
import { SliderFormControlComponent } from 'corvane/form-controls/components/slider/slider-form-control.component';
import { SliderRangeComponent } from 'corvane/form-controls/components/slider/slider-range.component';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { RangeSliderControlViewModel } from 'corvane/form-controls/view-models/range-slider-control.view-model';
import { SliderControlViewModel } from 'corvane/form-controls/view-models/slider-control.view-model';
import { SliderModeEnum } from 'corvane/form-controls/view-models/slider-mode.enum';
import { SliderRangeControlViewModel } from 'corvane/form-controls/view-models/slider-range-control.view-model';
import { DevStateComponent } from '../dev-state.component';

/**
 * Builds everything anew on each call, so two instances of the component share no control state.
 */
function createModels() {
  // The limit is 5,242,880 bytes. The two sample files below have 340,000 and 2,400,000, so they
  // stay under it even together, and both extensions are in the list.
  const files = new FileUploaderControlViewModel<ListedFile>('Files', {
    label: 'Документы по сделке',
    hint: 'Договор и счёт',
    isMultiple: true,
    allowedExtensions: ['pdf', 'jpg', 'zip'],
    maxFilesSize: 5 * 1024 * 1024,
  });
  // The name has several dots, so its extension is only what follows the last one.
  const contract = new File(['x'.repeat(340_000)], 'Договор поставки № 15 от 10.05.2026.pdf');
  // Object.assign adds the flag to the File itself and returns it. A spread copy would lose name
  // and size, as these are getters of the File prototype.
  const act: ListedFile = Object.assign(new File(['x'.repeat(2_400_000)], 'Акт.jpg'), { Error: true });
  files.setFiles([contract, act]);

  const counter = new FormControlCounterModel();
  // This slider is a different object from the limit returned below, although both are named
  // Limit. It starts at null, so the counter gets one control with files and one without a value,
  // and moving the visible slider doesn't touch it.
  const required = [files, new SliderControlViewModel('Limit', null, {}, { min: 0, max: 10 })];
  counter.init(required);

  // The starting values lie within their ranges, except that months starts at null, with nothing
  // chosen from its list. Read as minutes after midnight, the time range goes from 540, which is
  // 9:00, to 1080, which is 18:00, and its upper bound 1439 is 23:59.
  return {
    counter,
    files,
    single: new FileUploaderControlViewModel('Scan', { label: 'Скан паспорта', required: true }),
    amount: new SliderControlViewModel(
      'Amount',
      750000,
      { label: 'Сумма', showLabel: false, caption: 'рублей' },
      { min: 50000, max: 3000000, step: 100, needDelimiter: true, mode: SliderModeEnum.Isolated },
    ),
    limit: new SliderControlViewModel(
      'Limit',
      40000,
      { label: 'Лимит в день', currency: 'RUB', hint: 'Новый лимит действует сразу' },
      { min: 0, max: 100000, step: 1000, needDelimiter: true, message: 'Лимит нельзя изменить чаще раза в день' },
    ),
    months: new RangeSliderControlViewModel('Months', null, { label: 'Срок кредита (в месяцах):' }, { RangeList: [6, 12, 24, 36, 60] }),
    sums: new SliderRangeControlViewModel('Sums', { min: 20000, max: 60000 }, { min: 0, max: 100000, step: 1000, useRange: true }),
    time: new SliderRangeControlViewModel(
      'Time',
      { min: 540, max: 1080 },
      { min: 0, max: 1439, step: 30, useRange: true, useMinutes: true, useInputs: false },
    ),
  };
}

/**
 * ReactiveFormsModule is needed for the formControl bindings on slider-range.
 */
@Component({
  selector: 'sliders-and-files-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AttachedFilesComponent,
    ControlsCounterControlComponent,
    DevStateComponent,
    FileUploadFormControlComponent,
    RangeSliderFormControlComponent,
    ReactiveFormsModule,
    SliderFormControlComponent,
    SliderRangeComponent,
  ],
  template: `
    <dev-state name="Сумма"><slider-control [model]="models.amount" /></dev-state>
    <dev-state name="Лимит с сообщением"><slider-control [model]="models.limit" /></dev-state>
    <dev-state name="Значения из списка"><range-slider-control [model]="models.months" /></dev-state>
    <dev-state name="От и до"
      ><slider-range caption="рублей" [options]="models.sums.Options" [formControl]="models.sums.Control"
    /></dev-state>
    <dev-state name="Время"><slider-range [options]="models.time.Options" [formControl]="models.time.Control" /></dev-state>
    <dev-state name="Файлы сохранённого документа"><attached-files [files]="stored" /></dev-state>
    <dev-state name="Файлы"><file-uploader-control [model]="models.files" /></dev-state>
    <dev-state name="Один файл"><file-uploader-control [model]="models.single" /></dev-state>
    <dev-state name="Заполнение формы"><controls-counter-control [model]="models.counter" /></dev-state>
  `,
})
export class SlidersAndFilesShowcaseComponent {
  /**
   * Kept in a field because a call in the template would build new models at every check and lose
   * what was entered.
   */
  protected readonly models = createModels();
  /**
   * The second entry has only a URI, which shows the list with a file whose name and size are
   * absent.
   */
  protected readonly stored = [{ FileName: 'Договор № 15.pdf', FileSize: 340_000, URI: '1' }, { URI: '2' }];
}
