/** The tabs above a history. */
export type HistoryTab = 'all' | 'incoming' | 'outgoing' | 'not_signed' | 'decline' | 'docvisa' | 'in_progress' | 'to_send';
