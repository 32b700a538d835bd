/** The marks that tell a state by shape and colour; `src/ui/status-mark/` draws them. */
export type MarkName = 'green' | 'red' | 'yellow' | 'grey' | 'info';
