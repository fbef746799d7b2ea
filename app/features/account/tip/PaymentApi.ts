import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";
import { PaymentOrder, TipProduct } from "#contract/payment.ts";
import { listOf } from "#contract/tolerant.ts";

interface OrderRequest {
  channel: string;
  productCode: string;
  /** Lets the server know the same order again when it comes twice. */
  clientRequestId: string;
}

export const PaymentApi = {
  tipProducts: () => dioClient.request(true, "/payment/tip-products", { reads: true, answer: listOf(TipProduct) }),
  createOrder: (data: OrderRequest) =>
    dioClient.request(true, "/payment/orders", { method: "POST", data, answer: PaymentOrder }),
  order: (orderNo: string) =>
    dioClient.request(true, path`/payment/orders/${orderNo}`, { reads: true, answer: PaymentOrder }),
};
