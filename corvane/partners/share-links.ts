/** The text that a partner gets with the invite link. */
export class InviteSharedViewModel {
  readonly title = 'Рекомендация от Вашего Партнера'; // untranslated
  readonly body = 'Откройте расчетный счет в Банке ВЕЛМОРА по рекомендации от Вашего Партнёра, мы предложим лучшие условия обслуживания'; // untranslated

  constructor(
    readonly link: string,
    /** The bank's logo, where networks show a picture. */
    readonly image = '',
  ) {}
}

export interface ShareLink {
  name: string;
  link: string;
}

/** The networks and programs through which the user can send the invitation. */
export function generateLinks({ body, image, link, title }: InviteSharedViewModel): ShareLink[] {
  // The phone's programs would show a blank that is encoded as "+" literally.
  const query = (values: Record<string, string>) => new URLSearchParams(values).toString().replaceAll('+', '%20');
  const text = `${body} ${link}`;
  return [
    { name: 'Почта', link: `mailto:?subject=${encodeURIComponent(title)}&body=${encodeURIComponent(`${text}\r\n`)}` },
    { name: 'SMS', link: `sms:?&body=${encodeURIComponent(link)}` },
    { name: 'Telegram', link: `https://t.me/share/url?${query({ url: link, text: body })}` },
    { name: 'WhatsApp', link: `https://wa.me/?${query({ text })}` },
    { name: 'Viber', link: `viber://forward?${query({ text: link })}` },
    { name: 'Одноклассники', link: `https://connect.ok.ru/offer?${query({ url: link, title: body, imageUrl: image })}` },
    { name: 'Twitter', link: `https://twitter.com/share?${query({ url: link, text: body })}` },
    { name: 'VK', link: `https://vk.com/share.php?${query({ url: link, title: body, image })}` },
  ];
}
