/*
 * Keeps two form templates as constants and derives from them the form to show for a given set of
 * values. A template is found by its kind when nothing is filled in yet, or by its id when values
 * come along; both ways end in recalculate, which settles visibility, obligation and value for
 * each field. Switches are ordinary logical fields, and dependent fields refer to them by name.
 */
import {
  FieldGroupDto,
  FilledGroupDto,
  StatementTemplateDto,
  TemplateFieldDto,
  TemplateFieldTypes,
} from 'corvane/mail/statement/statement-template.dto';

const { attach, logical, string, textBlock } = TemplateFieldTypes;

/** A field that is only needed while the switch with this name is on. */
type Field = TemplateFieldDto & { shownBy?: string };

/**
 * A switch has no shownBy and no mandatory flag, so it is visible from the start and may stay off.
 */
const on = (name: string, caption: string): Field => ({ name, caption, type: logical, interactive: true, visible: true });
/**
 * The default limit of 255 applies only when properties is undefined. The phone field passes {}
 * and so has no maxLength, while the postcode passes undefined for shownBy to reach properties and
 * is therefore visible regardless of switches.
 */
const text = (name: string, caption: string, shownBy?: string, properties: TemplateFieldDto['properties'] = { maxLength: 255 }): Field => ({
  ...{ name, caption, type: string, mandatory: true, properties, shownBy },
});
/**
 * The name is fixed, and values are looked up by name, so a template can hold just one such field.
 */
const files = (shownBy?: string): Field => ({
  ...{ name: 'files', caption: 'Документы', type: attach, shownBy },
  properties: { fileAvailableExpansion: 'pdf, jpg, png, doc, docx, txt', fileMaxSize: 20_480 },
});

/**
 * Widens the fields of the DTO with shownBy, which recalculate strips again before a template is
 * returned.
 */
interface Template extends Omit<StatementTemplateDto, 'fieldGroups'> {
  fieldGroups: (Omit<FieldGroupDto, 'fields'> & { fields: Field[] })[];
}

const templates: Record<string, Template> = {
  dosieUpdate: {
    templateId: 501,
    title: 'Изменение сведений о компании',
    fieldGroups: [
      {
        name: 'info',
        index: 0,
        fields: [
          on('isInfoChange', 'Изменились сведения о компании'),
          text('changes', 'Что изменилось', 'isInfoChange'),
          text('isPhoneChange', 'Телефон для связи', 'isInfoChange', {}),
        ],
      },
      {
        name: 'copies',
        index: 1,
        fields: [
          on('isDocCopies', 'Прилагаю копии документов'),
          text('documents', 'Перечень документов', 'isDocCopies'),
          files('isDocCopies'),
          { name: 'note', caption: 'Копии заверяет руководитель', type: textBlock, visible: true },
        ],
      },
    ],
  },
  addressUpdate: {
    templateId: 502,
    title: 'Изменение адреса',
    fieldGroups: [
      {
        name: 'address',
        index: 0,
        fields: [text('zip', 'Индекс', undefined, { maxLength: 6, regexp: String.raw`^\d{6}$` }), text('address', 'Новый адрес')],
      },
      {
        name: 'post',
        index: 1,
        fields: [on('hasPostAddress', 'Почтовый адрес другой'), text('postAddress', 'Почтовый адрес', 'hasPostAddress')],
      },
      { name: 'copies', index: 2, fields: [files()] },
    ],
  },
};

export function findTemplate(kind: string): StatementTemplateDto | undefined {
  return templates[kind] && recalculate(templates[kind]);
}

/** The template for the given values. Hidden fields aren't required. */
export function recalculateStatement(templateId: unknown, groups: FilledGroupDto[] = []): StatementTemplateDto | undefined {
  // Comparing as strings lets 501 and '501' find the same template; an unknown id gives undefined.
  const template = Object.values(templates).find((known) => String(known.templateId) === String(templateId));
  // The groups are flattened into one map, so field names must be unique across a whole template:
  // of two equal names, the later value would win.
  return template && recalculate(template, new Map(groups.flatMap(({ fields }) => fields.map(({ name, value }) => [name, value]))));
}

/**
 * Builds new groups and fields rather than writing to the constants, so values from one call don't
 * show up in the next.
 */
function recalculate({ fieldGroups, ...template }: Template, values = new Map<string, unknown>()): StatementTemplateDto {
  return {
    ...template,
    fieldGroups: fieldGroups.map((group) => ({
      ...group,
      fields: group.fields.map(({ shownBy, ...field }) => {
        // Only the boolean true opens a dependent field; the string 'true' or a missing value
        // keeps it hidden. With isInfoChange true, «Что изменилось» becomes visible and mandatory;
        // without it, it is neither.
        const visible = !shownBy || values.get(shownBy) === true;
        return { ...field, visible, mandatory: Boolean(field.mandatory) && visible, value: values.get(field.name) };
      }),
    })),
  };
}
