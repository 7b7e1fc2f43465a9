/*
 * Holds the state behind a goods' reviews: the counts, the paged list, the chosen filter and the
 * review last opened. The counts and the list build their requests through one `query` function,
 * so goods, company and filter are sent alike. Choosing a filter changes `type` and restarts the
 * list. Coming back from a review's detail screen refreshes that review's replies.
 */
import { useLoad } from '@shared/helpers/async'
import { onShown, openScreen, useScreen } from '@shared/screens'
import { reactive, ref } from 'vue'
import type { Id } from '../../core/records'
import { FIRST_PAGE, type Paging, tradePages } from '../../core/server/paging'
import type { Review } from '../records'
import { mallScreens } from '../routes'
import { commentApi } from './commentApi'

/** The reviews of the goods that the screen's query names. */
export function useReviews() {
  const { id, companyId } = useScreen<{ id: Id; companyId: Id }>().query
  const type = ref(0)
  // Reads `type` at the moment of the request, so later pages follow the filter chosen last.
  const query = (paging: Paging) => ({ ...paging, goodsId: id, bjCompanyId: companyId, type: type.value })
  const counts = useLoad(async () => (await commentApi.getCommentTypeAnalyse(query(FIRST_PAGE))).data)
  const list = tradePages((paging) => commentApi.getGoodsComment(query(paging)))
  list.resetInit()

  let opened: Review | undefined
  onShown(async () => {
    // Kept in a constant because `opened` may change while the request runs; the replies then
    // still land on the review they were asked for.
    const review = opened
    if (review) review.replys = (await commentApi.getRepliesByCommentId({ id: review.id })).data ?? []
  })

  return {
    list,
    filter: reactive({
      counts,
      type,
      onChoose(view: number) {
        // Must be set before the list restarts, or the first page would be asked for with the
        // former filter.
        type.value = view
        list.resetInit()
      },
    }),
    open(review: Review) {
      // Remembered for `onShown` above. It is not cleared, so later showings fetch the replies
      // again too.
      opened = review
      return openScreen(mallScreens.reviewDetail, { info: review })
    },
    openAll: () => openScreen(mallScreens.reviewList, { id, companyId }),
  }
}
