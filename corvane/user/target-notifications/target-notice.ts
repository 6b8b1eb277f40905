export enum NotificationType {
  news = 'news',
  banner = 'banner',
  modal = 'modal',
}

/** Whether the user can choose one answer or several. */
export enum QuestionType {
  single = '1',
  multiple = '2',
}

export interface NoticeButton {
  btnTitle: string;
  btnColor?: string;
  /** In px, like all sizes from the bank. */
  fontSize?: number;
  /** The colour behind the caption. */
  borderColor?: string;
  link?: string;
  /** A text that is shown instead of opening a link. */
  localLink?: string;
}

/** A notice that the bank shows to certain companies on one page, with the looks that the bank has chosen. */
export interface TargetNoticeDto {
  id: string;
  type: `${NotificationType}`;
  rank?: number | string;
  title?: string;
  titleFontSize?: number;
  titleColor?: string;
  /** The pictures of the tile and of the notice itself, by their ids. */
  thumbnail?: string;
  image?: string;
  /** A web page that opens in place of the notice. */
  urlLink?: string;
  header?: string;
  headerFontSize?: number;
  headerColor?: string;
  body?: string;
  bodyFontSize?: number;
  bodyColor?: string;
  question?: string;
  questType?: `${QuestionType}`;
  /** Missing when the user writes the answer in their own words. */
  answers?: string | string[];
  email?: string;
  button?: NoticeButton;
}

export interface TargetNotice extends TargetNoticeDto {
  answers: string[];
  thumbnailBlob?: string;
  imageBlob?: string;
  /** The positions of the chosen answers, in the order of the choice. */
  selectedAnswers?: Set<number>;
}

export interface PollAnswerDto {
  /** The notice whose poll is answered. */
  id: string;
  question: string;
  answers: string;
  employeeName: string;
  mailTo: string;
}
