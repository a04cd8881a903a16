import { useVorda } from '@/client/useVorda'
import { studioText } from '@/rules/creator/controlId'

/** The text function of creators' forms, whose controls keep their English ids in every language. */
export const useStudioText = () => studioText(useVorda().t)
