/** Many students press everything twice: the second press belongs to the first when it follows within so many ms. */
export const SAME_PRESS = 500;
