import { CheckRow, type CheckRowProps } from './CheckRow'

export const KCheckbox = (props: CheckRowProps) => <CheckRow {...props} kind="checkbox" />
